/*
 * Represents a box as an immutable pair of corners, so each operation returns a new one. Boxes are
 * gathered by starting from Empty, whose corners are inverted infinities, and including points or
 * other boxes. Empty therefore needs no special case there, but its centre is not a number, which
 * Through has to guard against.
 */
using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>A box along the axes, by its lowest and highest corner.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing: including a point makes it that point.</summary>
    public static readonly Bounds Empty = new(new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));

    public Vector3 Centre => (Min + Max) * 0.5f;

    public Vector3 Size => Max - Min;

    public bool IsEmpty => Min.X > Max.X;

    public static Bounds Around(Vector3 centre, Vector3 size) => new(centre - size * 0.5f, centre + size * 0.5f);

    /// <summary>
    /// Without points the result is Empty.
    /// </summary>
    public static Bounds Of(ReadOnlySpan<Vector3> points)
    {
        Bounds bounds = Empty;
        foreach (Vector3 point in points) bounds = bounds.Include(point);
        return bounds;
    }

    public Bounds Include(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds Include(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public Bounds Grow(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    public bool Contains(Vector3 point) =>
        point.X >= Min.X && point.Y >= Min.Y && point.Z >= Min.Z && point.X <= Max.X && point.Y <= Max.Y && point.Z <= Max.Z;

    /// <summary>
    /// Borders count, so boxes that merely touch overlap.
    /// </summary>
    public bool Overlaps(Bounds other) =>
        Min.X <= other.Max.X && Min.Y <= other.Max.Y && Min.Z <= other.Max.Z && Max.X >= other.Min.X && Max.Y >= other.Min.Y && Max.Z >= other.Min.Z;

    /// <summary>The box along the axes around this one after a change of space.</summary>
    public Bounds Through(in Matrix4x4 matrix)
    {
        if (IsEmpty) return this;
        Vector3 centre = Vector3.Transform(Centre, matrix);
        Vector3 half = Size * 0.5f;
        // Absolute values add up the furthest reach of any corner on each axis. A quarter turn
        // about Z takes half sizes (2, 1, 0) to (1, 2, 0). Translation enters through the centre
        // alone.
        var reach = new Vector3(
            MathF.Abs(matrix.M11) * half.X + MathF.Abs(matrix.M21) * half.Y + MathF.Abs(matrix.M31) * half.Z,
            MathF.Abs(matrix.M12) * half.X + MathF.Abs(matrix.M22) * half.Y + MathF.Abs(matrix.M32) * half.Z,
            MathF.Abs(matrix.M13) * half.X + MathF.Abs(matrix.M23) * half.Y + MathF.Abs(matrix.M33) * half.Z);
        return new Bounds(centre - reach, centre + reach);
    }
}
