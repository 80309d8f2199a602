using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>
/// A point that a spline passes through. Both handles are relative to it, in the spline's space;
/// its rotation only says which way is up there.
/// </summary>
public readonly record struct Knot(
    Vector3 Position,
    Vector3 InTangent = default,
    Vector3 OutTangent = default,
    Quaternion Rotation = default,
    TangentMode Mode = TangentMode.Free)
{
    public Quaternion Rotation { get => field == default ? Quaternion.Identity : field; init; } = Rotation;
}
