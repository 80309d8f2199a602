using System.Numerics;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Input;

/// <summary>Something that a player can do, whatever device it is done with.</summary>
public sealed class InputAction : IDisposable
{
    private readonly InputSystem _input;
    private readonly List<BoundInput> _inputs = [];
    private BoundInput? _leader;

    /// <param name="paths">Controls that are bound to it, such as "&lt;Gamepad&gt;/buttonSouth".</param>
    public InputAction(InputSystem input, string name, InputActionKind kind, params string[] paths)
        : this(input, name, kind, [.. paths.Select(path => new InputBinding { Path = path, Action = name })], null)
    {
    }

    internal InputAction(InputSystem input, string name, InputActionKind kind, IReadOnlyList<InputBinding> bindings, InputActionMap? map)
    {
        _input = input;
        Name = name;
        Kind = kind;
        Map = map;
        Bindings = bindings;
        foreach (InputBinding binding in bindings)
        {
            if (!binding.IsPartOfComposite) _inputs.Add(new BoundInput(binding));
            else if (_inputs.Count > 0) _inputs[^1].AddPart(binding);
            else throw new FormatException($"Action \"{name}\" has a part \"{binding.Name}\" before any composite.");
        }

        Resolve();
        input.Add(this);
    }

    /// <summary>It begins to be pushed or pressed.</summary>
    public event Action<InputActionNews>? Started;

    /// <summary>A button was pressed, or a value changed.</summary>
    public event Action<InputActionNews>? Performed;

    /// <summary>Everything has been let go, or the action was disabled meanwhile.</summary>
    public event Action<InputActionNews>? Cancelled;

    public string Name { get; }

    public string Id { get; internal init; } = "";

    public InputActionKind Kind { get; }

    /// <summary>What kind of control the definition expects; it is only told.</summary>
    public string ExpectedControl { get; internal init; } = "";

    /// <summary>The map it belongs to, or none if it was made alone.</summary>
    public InputActionMap? Map { get; }

    /// <summary>In the order of the definition, the parts of composites included.</summary>
    public IReadOnlyList<InputBinding> Bindings { get; }

    public bool IsEnabled { get; private set; }

    /// <summary>Where it stands after its last news.</summary>
    public InputActionPhase Phase { get; private set; }

    public Vector2 Vector { get; private set; }

    public float Value => Vector.X;

    /// <summary>A value sees at once what is held already; a button waits for the next press.</summary>
    public void Enable()
    {
        if (IsEnabled) return;
        IsEnabled = true;
        if (Kind != InputActionKind.Button)
        {
            Follow(FindStrongest());
            return;
        }

        foreach (BoundInput input in _inputs) input.IsWaitingForRelease = input.Read().Length() >= InputControl.ReleasePoint;
    }

    public void Disable()
    {
        if (!IsEnabled) return;
        IsEnabled = false;
        Cancel();
        Phase = InputActionPhase.Waiting;
    }

    public void Dispose()
    {
        Disable();
        _input.Remove(this);
    }

    public override string ToString() => Map is null ? Name : $"{Map.Name}/{Name}";

    /// <summary>Finds its controls anew. What has been held on one that no longer counts ends with it.</summary>
    internal void Resolve()
    {
        foreach (BoundInput input in _inputs) input.Resolve(Map?.Set.Devices ?? _input.Devices, Map?.Set.BindingMask);
        if (Vector == Vector2.Zero) return;
        if (Kind == InputActionKind.Button) Press();
        else Follow(Kind == InputActionKind.PassThrough ? _leader : FindStrongest());
    }

    internal void Update(long eventNumber)
    {
        if (!IsEnabled) return;
        for (int i = 0; i < _inputs.Count && IsEnabled; i++)
        {
            if (!_inputs[i].WasChangedBy(eventNumber)) continue;
            if (Kind == InputActionKind.PassThrough)
            {
                PassOn(_inputs[i]);
                continue;
            }

            if (Kind == InputActionKind.Button) Press();
            else Follow(FindStrongest());
            return;
        }
    }

    private void PassOn(BoundInput input)
    {
        _leader = input;
        Vector = input.Read();
        Tell(InputActionPhase.Performed);
    }

    private void Follow(BoundInput? strongest)
    {
        _leader = strongest;
        Vector2 value = strongest?.Read() ?? Vector2.Zero;
        if (value == Vector) return;

        if (value == Vector2.Zero)
        {
            Cancel();
            return;
        }

        bool isFresh = Vector == Vector2.Zero;
        Vector = value;
        if (isFresh) Tell(InputActionPhase.Started);
        if (IsEnabled) Tell(InputActionPhase.Performed);
    }

    private void Press()
    {
        float strength = 0f;
        foreach (BoundInput input in _inputs)
        {
            float own = input.Read().Length();
            if (own < InputControl.ReleasePoint) input.IsWaitingForRelease = false;
            if (!input.IsWaitingForRelease) strength = MathF.Max(strength, own);
        }

        bool wasPressed = Vector != Vector2.Zero;
        if (!wasPressed && strength >= InputControl.PressPoint)
        {
            Vector = Vector2.UnitX;
            Tell(InputActionPhase.Started);
            if (IsEnabled) Tell(InputActionPhase.Performed);
        }
        else if (wasPressed && strength < InputControl.ReleasePoint)
        {
            Cancel();
        }
    }

    private void Cancel()
    {
        if (Vector == Vector2.Zero) return;
        Vector = Vector2.Zero;
        Tell(InputActionPhase.Cancelled);
    }

    /// <summary>Of several that are pushed equally far, the one that leads already stays ahead.</summary>
    private BoundInput? FindStrongest()
    {
        BoundInput? strongest = _leader;
        float best = _leader?.Read().LengthSquared() ?? 0f;
        foreach (BoundInput input in _inputs)
        {
            float own = input.Read().LengthSquared();
            if (own <= best) continue;
            best = own;
            strongest = input;
        }

        return strongest;
    }

    private void Tell(InputActionPhase phase)
    {
        Phase = phase;
        Action<InputActionNews>? listeners = phase switch
        {
            InputActionPhase.Started => Started,
            InputActionPhase.Performed => Performed,
            _ => Cancelled,
        };
        Callbacks.Raise(listeners, new InputActionNews(this, phase, Vector), this);
    }
}
