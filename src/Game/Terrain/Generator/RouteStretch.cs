using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>A stretch of the level's route, and how something that is laid along it lies beside and above it.</summary>
public sealed record RouteStretch
{
    /// <summary>In metres: how far apart the route is looked up.</summary>
    private const float SampleStep = 4f;

    private const int MostSamples = 512;

    public MeshGenerator.LevelPathMode Mode { get; init; }

    /// <summary>From and to in percent of the route; backwards where it ends before it begins.</summary>
    public Vector2 Range { get; init; } = new(0f, 100f);

    /// <summary>Metres from the route's start; may lie before it or beyond the goal.</summary>
    public float DistanceFromStart { get; init; }

    /// <summary>In metres, for stretches by distance.</summary>
    public float Length { get; init; }

    /// <summary>From the level's own space, which heights are measured in, to the world. Challenges tilt whole levels.</summary>
    public Matrix4x4 Level { get; init; } = Matrix4x4.Identity;

    /// <summary>The height that it has everywhere; none for the route's own.</summary>
    public float? Height { get; init; }

    /// <summary>What is added to the height from its start at 0 to its end at 1.</summary>
    public Curve? HeightAlongPath { get; init; }

    public float HeightScale { get; init; } = 10f;

    /// <summary>Metres to the right of the route.</summary>
    public float ZAxisOffset { get; init; }

    /// <summary>A point at a share of the route. Before the start and beyond the goal it goes on straight and level.</summary>
    public static Vector3 SampleLevelPath01(ILevelPathImpl route, float t01)
    {
        if (t01 < 0f) return route.StartPosition + GetLevelDirection(route.StartForward) * (route.LevelDistance * t01);
        if (t01 > 1f) return route.GoalPosition + GetLevelDirection(route.GoalForward) * (route.LevelDistance * (t01 - 1f));
        return route.GetPathPosition(t01).Position;
    }

    /// <summary>Where it begins and ends, as shares of the route. False where nothing is left of it.</summary>
    public bool TryGetLevelPathSpan(float levelDistance, out float from01, out float to01)
    {
        from01 = to01 = 0f;
        float whole = MathF.Max(1f, levelDistance);
        bool isByDistance = Mode == MeshGenerator.LevelPathMode.FollowByDistance;
        float from = isByDistance ? DistanceFromStart : whole * Range.X / 100f;
        float to = isByDistance ? DistanceFromStart + MathF.Max(0f, Length) : whole * Range.Y / 100f;
        if (!(MathF.Abs(to - from) >= 0.01f)) return false;
        (from01, to01) = (from / whole, to / whole);
        return true;
    }

    /// <summary>A spline along it in the space that the matrix leads to, or none where nothing is left of it.</summary>
    public Spline? BuildLevelPathSpline(ILevelPathImpl route, in Matrix4x4 toLocal)
    {
        if (!TryGetLevelPathSpan(route.LevelDistance, out float from01, out float to01)) return null;
        Matrix4x4.Invert(Level, out Matrix4x4 toLevel);
        Vector3[] line = [.. Sample(route, from01, to01).Select(point => Vector3.Transform(point, toLevel))];
        Matrix4x4 toOwn = Level * toLocal;
        var spline = new Spline();
        (Vector3 Point, Vector3 Tangent) latest = default;
        for (int i = 0; i < line.Length; i++)
        {
            Vector3 tangent = GetLevelDirection(line[Math.Min(line.Length - 1, i + 1)] - line[Math.Max(0, i - 1)]);
            Vector3 point = line[i] + Vector3.Cross(Vector3.UnitY, tangent) * ZAxisOffset;

            // On the inner side of a bend tighter than the offset, the line would turn back on itself.
            if (i > 0 && Vector3.Dot(latest.Tangent, point - latest.Point) <= 0.001f) continue;
            latest = (point, tangent);
            Vector3 place = point with { Y = (Height ?? point.Y) + SampleHeightCurve(i / (line.Length - 1f)) };
            spline.Add(new Knot(Vector3.Transform(place, toOwn)), TangentMode.AutoSmooth);
        }

        return spline;
    }

    private float SampleHeightCurve(float place01) =>
        HeightAlongPath?.At(place01) * HeightScale is { } rise && float.IsFinite(rise) ? rise : 0f;

    private static Vector3[] Sample(ILevelPathImpl route, float from01, float to01)
    {
        float steps = MathF.Round(MathF.Abs(to01 - from01) * MathF.Max(1f, route.LevelDistance) / SampleStep);
        var line = new Vector3[(int)Math.Clamp(steps + 1f, 2f, MostSamples)];
        for (int i = 0; i < line.Length; i++) line[i] = SampleLevelPath01(route, float.Lerp(from01, to01, i / (line.Length - 1f)));
        return line;
    }

    private static Vector3 GetLevelDirection(Vector3 direction)
    {
        Vector3 level = direction with { Y = 0f };
        return level.LengthSquared() > 1e-6f ? Vector3.Normalize(level) : Vector3.UnitZ;
    }
}
