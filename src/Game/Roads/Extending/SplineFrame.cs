using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Roads.Extending;

/// <summary>How a cross-section stands at a place of a path.</summary>
/// <param name="Tangent">The way ahead, of length 1.</param>
/// <param name="Rotation">Turns z ahead and y upwards.</param>
public readonly record struct SplineFrame(Vector3 Position, Vector3 Tangent, Quaternion Rotation)
{
    private const float SPLINE_MAX_MITER_SCALE = 4f;

    /// <summary>At a kink the cross-section is as much wider along this direction as the joint of a picture frame.</summary>
    public Vector3 MiterAxis { get; private init; }

    public float MiterScale { get; private init; } = 1f;

    /// <summary>Turns the directions of faces that end here.</summary>
    public Quaternion ShadingBefore { get; private init; } = Rotation;

    /// <summary>Turns the directions of faces that begin here.</summary>
    public Quaternion ShadingAfter { get; private init; } = Rotation;

    /// <summary>The frame half way between the two directions of a kink.</summary>
    public static SplineFrame Mitered(Vector3 position, Vector3 up, SplineKink kink)
    {
        Vector3 bisector = kink.Incoming + kink.Outgoing;
        if (bisector.LengthSquared() < 1e-6f) bisector = kink.Incoming;
        float half = Vectors.AngleBetween(kink.Incoming, kink.Outgoing) / 2f * Rotations.ToRadians;
        return new SplineFrame(position, bisector.ToDirection(), Rotations.Look(bisector, up))
        {
            MiterAxis = (kink.Outgoing - kink.Incoming).ToDirection(),
            MiterScale = MathF.Min(1f / MathF.Max(MathF.Cos(half), 0.0001f), SPLINE_MAX_MITER_SCALE),
            ShadingBefore = Rotations.Look(kink.Incoming, up),
            ShadingAfter = Rotations.Look(kink.Outgoing, up),
        };
    }

    /// <summary>Puts a point of a cross-section into its place.</summary>
    /// <param name="aside">From the middle of the cross-section, in the frame's axes.</param>
    /// <param name="overshoot">How far it lies beyond the end of the path, which goes straight on there.</param>
    public Vector3 Place(Vector3 aside, float overshoot)
    {
        Vector3 way = Vector3.Transform(aside, Rotation);
        return Position + Tangent * overshoot + way + MiterAxis * ((MiterScale - 1f) * Vector3.Dot(way, MiterAxis));
    }
}
