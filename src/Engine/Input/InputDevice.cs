namespace Korvalo.Engine.Input;

/// <summary>Something that a player holds, touches or types on.</summary>
public abstract class InputDevice
{
    private static int lastId;

    private readonly List<InputControl> _controls = [];

    private protected InputDevice(string name) => Name = name;

    /// <summary>A number that no other device of this run has.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    public string Name { get; }

    public IReadOnlyList<InputControl> Controls => _controls;

    /// <summary>The world's input while the device is connected.</summary>
    public InputSystem? Input { get; internal set; }

    public bool IsConnected => Input is not null;

    /// <summary>What bindings call it and its like, such as "Gamepad".</summary>
    public abstract string Family { get; }

    internal long Frame => Input?.Frame ?? 0;

    internal long EventNumber => Input?.EventNumber ?? 0;

    /// <summary>Set while further events have to wait for the next frame.</summary>
    internal bool IsHeldBack { get; private set; }

    public InputControl? Find(string path) =>
        _controls.Find(control => string.Equals(control.Path, path, StringComparison.OrdinalIgnoreCase));

    public override string ToString() => Name;

    internal virtual void BeginFrame() => IsHeldBack = false;

    /// <summary>
    /// A press lasts a frame at least, so that those who only look once a frame see it. Its end waits for the next
    /// frame, and so does all that the device says after it.
    /// </summary>
    internal bool MustWait(in InputEvent next)
    {
        IsHeldBack = IsHeldBack || EndsFreshPress(next);
        return IsHeldBack;
    }

    internal virtual void Apply(in InputEvent next)
    {
        if (next.Kind == InputEventKind.Changed) next.Control!.Set(next.Value);
    }

    /// <summary>Tells what it would take to leave every control alone.</summary>
    internal virtual void CollectReleases(List<InputEvent> releases)
    {
        foreach (InputControl control in _controls)
        {
            if (!control.IsAtRest) releases.Add(InputEvent.Changed(control, 0f));
        }
    }

    private protected virtual bool EndsFreshPress(in InputEvent next) =>
        next.Kind == InputEventKind.Changed
        && next.Control is { IsHeld: true, WentDown: true } and not StickControl
        && next.Value.Length() < InputControl.ReleasePoint;

    private protected InputControl AddControl(string path, string displayName, bool isPressable = true)
    {
        var control = new InputControl(this, path, displayName, isPressable);
        _controls.Add(control);
        return control;
    }

    private protected StickControl AddStick(string path, string displayName)
    {
        var stick = new StickControl(this, path, displayName);
        _controls.AddRange([stick, stick.Up, stick.Down, stick.Left, stick.Right]);
        return stick;
    }
}
