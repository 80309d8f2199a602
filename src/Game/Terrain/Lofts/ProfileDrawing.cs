using System.Numerics;
using Korvalo.Engine.Maths;
using ProfileShape = Korvalo.Game.Terrain.MeshGenerator.ProfileShape;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>All numbers that the line of a profile is drawn from. They must be sound: nothing here checks them again.</summary>
public sealed record ProfileDrawing
{
    public ProfileShape Shape { get; init; }

    /// <summary>In metres, like all sizes.</summary>
    public float Width { get; init; } = 8f;

    public float Height { get; init; } = 3f;

    public float Radius { get; init; } = 5f;

    /// <summary>In degrees. An arc is lowest at 270.</summary>
    public float StartAngle { get; init; } = 180f;

    public float EndAngle { get; init; } = 360f;

    /// <summary>How many points it has at least.</summary>
    public int Segments { get; init; } = 32;

    /// <summary>How often an open line is repeated from its own end on.</summary>
    public float Copies { get; init; }

    /// <summary>Points may lie ahead of their row or behind it.</summary>
    public bool Is3D { get; init; }

    /// <summary>What was drawn by points.</summary>
    public Vector3[] Points { get; init; } = [];

    public bool IsClosed { get; init; }

    /// <summary>What was drawn as a spline, which counts before the points.</summary>
    public Spline? Line { get; init; }

    /// <summary>What it turns into towards its far end; none where it stays as it is.</summary>
    public Vector3[]? FarPoints { get; init; }

    public Spline? FarLine { get; init; }

    /// <summary>The line at its start. With fewer than two points there is nothing to build.</summary>
    public ProfileSection BuildProfilePoints()
    {
        (float side, float height) = (Width / 2f, Height);
        return Shape switch
        {
            ProfileShape.Arc => FinishProfile(DrawArc(), isClosed: false, isSampled: true),
            ProfileShape.UTrough => FinishProfile([new(-side, height, 0f), new(-side, 0f, 0f), new(side, 0f, 0f), new(side, height, 0f)]),
            ProfileShape.LCurb => FinishProfile([new(-side, 0f, 0f), new(side, 0f, 0f), new(side, height, 0f)]),
            ProfileShape.VDitch => FinishProfile([new(-side, height, 0f), Vector3.Zero, new(side, height, 0f)]),
            _ => IsDrawn(Line) ? FinishProfile(Sample(Line!), Line!.Closed, isSampled: true) : FinishProfile(Points, IsClosed),
        };
    }

    /// <summary>The line at its far end with as many points as the near one, or none.</summary>
    public ProfileSection? BuildOppositeProfilePoints(ProfileSection near)
    {
        if (Shape != ProfileShape.Custom) return null;
        Vector3[] points = IsDrawn(FarLine) ? Sample(FarLine!) : FarPoints ?? [];
        if (points.Length < 2) return null;

        // Both ends are repeated, or neither is: otherwise each copy would turn into a part of one.
        ProfileSection far = FinishProfile(points, near.IsClosed, IsDrawn(FarLine)).ResampleProfileTo(near.Points.Length);
        return far.Points.Length == near.Points.Length ? far : null;
    }

    private static bool IsDrawn(Spline? line) => line is { Count: >= 2, Length: > 0.0001f and < float.PositiveInfinity };

    private Vector3[] DrawArc()
    {
        var points = new Vector3[Math.Max(3, Segments)];
        for (int i = 0; i < points.Length; i++)
        {
            float angle = float.Lerp(StartAngle, EndAngle, i / (points.Length - 1f)) * Rotations.ToRadians;
            points[i] = new Vector3(MathF.Cos(angle), 1f + MathF.Sin(angle), 0f) * Radius;
        }

        return points;
    }

    private Vector3[] Sample(Spline line)
    {
        // A closed one ends where it began.
        var points = new Vector3[Math.Max(2, Segments)];
        float steps = line.Closed ? points.Length : points.Length - 1f;
        for (int i = 0; i < points.Length; i++) points[i] = line.Position(i / steps);
        return points;
    }

    private ProfileSection FinishProfile(Vector3[] points, bool isClosed = false, bool isSampled = false)
    {
        var line = new ProfileSection(Is3D ? points : points.Select(static point => point with { Z = 0f }), isClosed);
        return (isSampled ? line : line.SubdivideProfile(Math.Max(3, Segments))).ExtendProfile(Copies);
    }
}
