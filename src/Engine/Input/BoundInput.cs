/*
 * Turns one binding into a single vector, whichever of its controls is pushed. The constructor
 * picks the sides that the binding has, AddPart fills them with bindings, and Resolve then looks
 * up their controls. Parts added later count only after another Resolve. InputAction asks
 * WasChangedBy whether an event concerns this input, and Read for the value.
 */
using System.Numerics;

namespace Korvalo.Engine.Input;

/// <summary>What one binding, or one composite with its parts, reads from the connected devices.</summary>
internal sealed class BoundInput
{
    private static readonly string[] PlainSides = [""];
    /// <summary>
    /// Read takes sides by index, so the order here and in VectorSides decides which one counts as
    /// negative.
    /// </summary>
    private static readonly string[] AxisSides = ["negative", "positive"];
    private static readonly string[] VectorSides = ["left", "right", "down", "up"];

    private readonly InputBinding _binding;
    private readonly string[] _sides;
    private readonly List<InputBinding>[] _parts;
    private readonly List<InputControl>[] _controls;

    public BoundInput(InputBinding binding)
    {
        _binding = binding;
        _sides = !binding.IsComposite ? PlainSides : binding.Path.ToUpperInvariant() switch
        {
            "1DAXIS" => AxisSides,
            "2DVECTOR" => VectorSides,
            _ => throw new FormatException($"Action \"{binding.Action}\" has a composite of the unknown kind \"{binding.Path}\"."),
        };
        _parts = [.. _sides.Select(_ => new List<InputBinding>())];
        _controls = [.. _sides.Select(_ => new List<InputControl>())];
        // A plain binding is its own only part. A composite's path names a kind, not a control, so
        // it isn't added.
        if (!binding.IsComposite) _parts[0].Add(binding);
    }

    /// <summary>Set when its action is enabled during a press, until that press ends.</summary>
    public bool IsWaitingForRelease { get; set; }

    public void AddPart(InputBinding part)
    {
        int side = Array.FindIndex(_sides, name => name.Equals(part.Name, StringComparison.OrdinalIgnoreCase));
        if (side < 0) throw new FormatException($"A \"{_binding.Path}\" of action \"{_binding.Action}\" has no part \"{part.Name}\".");
        _parts[side].Add(part);
    }

    public void Resolve(IReadOnlyList<InputDevice> devices, BindingMask? mask)
    {
        for (int side = 0; side < _sides.Length; side++)
        {
            // Cleared first, because Resolve runs again whenever the mask or the devices change.
            _controls[side].Clear();
            foreach (InputBinding part in _parts[side])
            {
                // A mask that matches the composite itself lets in all its parts; one that matches
                // a single part lets in that part alone, and the other sides read zero.
                if (mask is null || mask.Matches(part) || mask.Matches(_binding)) ControlPath.Collect(part.Path, devices, _controls[side]);
            }
        }
    }

    public bool WasChangedBy(long eventNumber)
    {
        foreach (List<InputControl> side in _controls)
        {
            for (int i = 0; i < side.Count; i++)
            {
                if (side[i].ChangedBy == eventNumber) return true;
            }
        }

        return false;
    }

    public Vector2 Read()
    {
        // Comparing references is enough, since the constructor only ever assigns one of the three
        // static arrays.
        if (_sides == PlainSides) return Strongest(0);
        // Negative at 0.25 and positive at 1 give 0.75; both fully pressed cancel out to 0.
        if (_sides == AxisSides) return new Vector2(Strongest(1).Length() - Strongest(0).Length(), 0f);

        var direction = new Vector2(Strongest(1).Length() - Strongest(0).Length(), Strongest(3).Length() - Strongest(2).Length());
        float length = direction.Length();
        // Right and up together make (1, 1), which is cut to about (0.71, 0.71), so diagonals
        // aren't stronger. Shorter vectors stay as they are.
        return length > 1f ? direction / length : direction;
    }

    private Vector2 Strongest(int side)
    {
        List<InputControl> controls = _controls[side];
        Vector2 strongest = Vector2.Zero;
        for (int i = 0; i < controls.Count; i++)
        {
            Vector2 value = controls[i].Vector;
            // Length decides, so -1 beats 0.5. On a tie the control found first stays.
            if (value.LengthSquared() > strongest.LengthSquared()) strongest = value;
        }

        return strongest;
    }
}
