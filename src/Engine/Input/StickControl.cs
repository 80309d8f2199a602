/*
 * Keeps a stick's vector and its four directions in step: Set is the one place here that writes
 * them, so a new value reaches all five controls together.
 */
using System.Numerics;

namespace Korvalo.Engine.Input;

/// <summary>A stick or directional pad. Each of its directions is a control of its own as well.</summary>
public sealed class StickControl : InputControl
{
    internal StickControl(InputDevice device, string path, string displayName)
        : base(device, path, displayName)
    {
        Up = new InputControl(device, $"{path}/up", $"{displayName} Up");
        Down = new InputControl(device, $"{path}/down", $"{displayName} Down");
        Left = new InputControl(device, $"{path}/left", $"{displayName} Left");
        Right = new InputControl(device, $"{path}/right", $"{displayName} Right");
    }

    public InputControl Up { get; }

    public InputControl Down { get; }

    public InputControl Left { get; }

    public InputControl Right { get; }

    internal override void Set(Vector2 value)
    {
        float length = value.Length();
        // Only the stick itself is shortened to length 1. The directions take the value as given:
        // (1, 1) leaves the stick near (0.71, 0.71), but Up and Right at 1.
        base.Set(length > 1f ? value / length : value);
        Up.Set(MathF.Max(0f, value.Y));
        Down.Set(MathF.Max(0f, -value.Y));
        Left.Set(MathF.Max(0f, -value.X));
        Right.Set(MathF.Max(0f, value.X));
    }
}
