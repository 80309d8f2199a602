namespace Korvalo.Engine.Physics;

/// <summary>The axis of its object along which a capsule lies.</summary>
public enum CapsuleDirection
{
    X = 0,
    Y = 1,
    Z = 2,
}
