namespace Korvalo.Engine.Input;

/// <summary>All keyboards of the machine as one.</summary>
public sealed class Keyboard : InputDevice
{
    private readonly InputControl?[] _keys = new InputControl?[256];

    public Keyboard(string name = "Keyboard")
        : base(name)
    {
        foreach (Key key in Enum.GetValues<Key>())
        {
            if (key != Key.None) _keys[(int)key] = AddControl(PathOf(key), ReadableName.Of(PathOf(key)));
        }

        Ctrl = AddControl("ctrl", "Ctrl");
        Shift = AddControl("shift", "Shift");
        Alt = AddControl("alt", "Alt");
    }

    public override string Family => "Keyboard";

    /// <summary>Either of the two keys of this name.</summary>
    public InputControl Ctrl { get; }

    /// <summary>Either of the two keys of this name.</summary>
    public InputControl Shift { get; }

    /// <summary>Either of the two keys of this name.</summary>
    public InputControl Alt { get; }

    public bool IsAnyKeyHeld
    {
        get
        {
            foreach (InputControl? key in _keys)
            {
                if (key is { IsHeld: true }) return true;
            }

            return false;
        }
    }

    public InputControl this[Key key] => Find(key) ?? throw new ArgumentOutOfRangeException(nameof(key), key, "No keyboard has this key.");

    /// <summary>The key of this number, or none if it has no name here.</summary>
    public InputControl? Find(Key key) => (uint)key < (uint)_keys.Length ? _keys[(int)key] : null;

    internal override void Apply(in InputEvent next)
    {
        base.Apply(next);
        Ctrl.Set(Either(Key.LeftCtrl, Key.RightCtrl));
        Shift.Set(Either(Key.LeftShift, Key.RightShift));
        Alt.Set(Either(Key.LeftAlt, Key.RightAlt));
    }

    internal override void CollectReleases(List<InputEvent> releases)
    {
        foreach (InputControl? key in _keys)
        {
            if (key is { IsHeld: true }) releases.Add(InputEvent.Changed(key, 0f));
        }
    }

    private static string PathOf(Key key)
    {
        string name = key.ToString();
        return key is >= Key.Digit1 and <= Key.Digit0 ? name[^1..] : char.ToLowerInvariant(name[0]) + name[1..];
    }

    private float Either(Key left, Key right) => MathF.Max(_keys[(int)left]!.Value, _keys[(int)right]!.Value);
}
