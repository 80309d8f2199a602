using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Roads.Extending;

/// <summary>A spline that things are bent onto, with its sharp corners.</summary>
public sealed class SplinePath
{
    /// <summary>Distances as small as this one make no difference.</summary>
    public const float SPLINE_KINK_SNAP = 0.001f;

    /// <summary>Shorter paths lead nowhere.</summary>
    private const float ShortestPath = 0.0001f;

    /// <summary>In degrees: joints that turn less are bends.</summary>
    private const float SPLINE_KINK_MIN_DEGREES = 5f;

    /// <summary>Directions are read a little off the ends of curves, where a spline may have none.</summary>
    private const float SPLINE_KINK_PROBE = 0.001f;

    private readonly Spline _spline;
    private readonly bool _yRotationOnly;

    /// <param name="spline">In the space of what is bent. Nobody may change it any more.</param>
    /// <param name="yRotationOnly">Cross-sections stay upright.</param>
    public SplinePath(Spline spline, bool yRotationOnly)
    {
        _spline = spline;
        _yRotationOnly = yRotationOnly;
        Length = spline.Length;
        Kinks = FindKinks(spline);
    }

    public float Length { get; }

    /// <summary>Ordered by distance.</summary>
    public IReadOnlyList<SplineKink> Kinks { get; }

    public static bool IsUsable([NotNullWhen(true)] Spline? spline) =>
        spline is { Count: >= 2, Length: > ShortestPath and < float.PositiveInfinity };

    /// <summary>The way that a builder is to follow, in its object's own space.</summary>
    /// <param name="container">Where the spline is; none for the builder's object.</param>
    /// <param name="levelPathRange">From and to in percent of the level's route, which goes before; both equal for none of it.</param>
    public static Spline? FindSpline(Component builder, SplineContainer? container, Vector2 levelPathRange)
    {
        Vector2 range = Vector2.Clamp(levelPathRange, Vector2.Zero, new Vector2(100f));
        if (range.X != range.Y && LevelPath.Find(builder.World) is { } route)
            return new RouteStretch { Range = range }.BuildLevelPathSpline(route.LevelPathImpl, builder.Transform.WorldToLocal);

        container = container.OrNull() ?? builder.Object.Get<SplineContainer>();
        return container?.Spline?.Through(container.Transform.LocalToWorld * builder.Transform.WorldToLocal);
    }

    /// <summary>Sorts distances, and drops those that repeat the one before them.</summary>
    public static void Straighten(List<float> distances)
    {
        distances.Sort();
        for (int i = distances.Count - 1; i > 0; i--)
        {
            if (distances[i] - distances[i - 1] < SPLINE_KINK_SNAP) distances.RemoveAt(i);
        }
    }

    /// <summary>Those that lie before a distance, from the start on.</summary>
    public IEnumerable<float> GetKinksBefore(float distance) =>
        Kinks.Select(static kink => kink.Distance).Where(kink => kink > 0f && kink < distance);

    /// <summary>The way and what is up at a distance, each of length 1.</summary>
    public (Vector3 Tangent, Vector3 Up) EvaluateAxes(float distance)
    {
        float t = Math.Clamp(_spline.DistanceToT(distance), SPLINE_KINK_PROBE, 1f - SPLINE_KINK_PROBE);
        Vector3 tangent = _spline.Tangent(t).ToDirection();
        Vector3 up = _spline.Up(t).ToDirection();
        return (tangent == Vector3.Zero ? Vector3.UnitZ : tangent, up == Vector3.Zero ? Vector3.UnitY : up);
    }

    /// <summary>The way and what is up for a cross-section, each of length 1.</summary>
    public (Vector3 Tangent, Vector3 Up) EvaluateSection(float distance)
    {
        (Vector3 tangent, Vector3 up) = EvaluateAxes(distance);
        return _yRotationOnly ? (Level(tangent), Vector3.UnitY) : (tangent, up);
    }

    public Vector3 EvaluatePosition(float distance) => _spline.Position(_spline.DistanceToT(distance));

    public SplineFrame EvaluateFrame(float distance)
    {
        (Vector3 tangent, Vector3 up) = EvaluateSection(distance);
        Vector3 position = EvaluatePosition(distance);
        foreach (SplineKink kink in Kinks)
        {
            if (MathF.Abs(kink.Distance - distance) > SPLINE_KINK_SNAP) continue;
            return SplineFrame.Mitered(position, up, _yRotationOnly ? kink with { Incoming = Level(kink.Incoming), Outgoing = Level(kink.Outgoing) } : kink);
        }

        return new SplineFrame(position, tangent, Rotations.Look(tangent, up));
    }

    /// <summary>In degrees: how much cross-sections turn from one pair of axes to another.</summary>
    public float GetTurn((Vector3 Tangent, Vector3 Up) from, (Vector3 Tangent, Vector3 Up) to) =>
        Vectors.AngleBetween(from.Tangent, to.Tangent) + (_yRotationOnly ? 0f : Vectors.AngleBetween(from.Up, to.Up));

    private static Vector3 Level(Vector3 direction)
    {
        Vector3 level = direction with { Y = 0f };
        return level.LengthSquared() > 1e-6f ? Vector3.Normalize(level) : Vector3.UnitZ;
    }

    private static List<SplineKink> FindKinks(Spline spline)
    {
        var kinks = new List<SplineKink>();
        float distance = 0f;
        for (int curve = 0; curve + 1 < spline.CurveCount; curve++)
        {
            distance += spline.CurveLength(curve);
            Vector3 incoming = spline.Tangent(curve, 1f - SPLINE_KINK_PROBE).ToDirection();
            Vector3 outgoing = spline.Tangent(curve + 1, SPLINE_KINK_PROBE).ToDirection();
            if (Vectors.AngleBetween(incoming, outgoing) >= SPLINE_KINK_MIN_DEGREES) kinks.Add(new SplineKink(distance, incoming, outgoing));
        }

        return kinks;
    }
}
