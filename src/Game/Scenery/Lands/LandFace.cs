using System.Numerics;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A triangle of a <see cref="LandShape"/>, by the numbers of its points and its paint.</summary>
internal readonly record struct LandFace(int A, int B, int C, int Paint)
{
    /// <summary>Where it faces, as long as twice its area.</summary>
    public Vector3 Outward(ReadOnlySpan<Vector3> points) => Vector3.Cross(points[B] - points[A], points[C] - points[A]);
}
