using System.Numerics;

namespace Korvalo.Engine.Input;

/// <summary>What an action tells its listeners.</summary>
public readonly record struct InputActionNews(InputAction Action, InputActionPhase Phase, Vector2 Vector)
{
    public float Value => Vector.X;
}
