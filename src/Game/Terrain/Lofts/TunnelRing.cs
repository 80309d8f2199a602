using System.Numerics;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>One wall of a tunnel, as a line around its middle.</summary>
internal sealed class TunnelRing
{
    private const float SameAngle = 0.0001f;

    /// <summary>In radians, ascending.</summary>
    private readonly float[] _angles;

    private TunnelRing(float[] angles, Func<Vector2, Vector2> place)
    {
        _angles = angles;
        Directions = [.. angles.Select(static angle => new Vector2(MathF.Cos(angle), MathF.Sin(angle)))];
        Points = [.. Directions.Select(place)];
        Distances = new float[Count + 1];
        for (int i = 0; i < Count; i++) Distances[i + 1] = Distances[i] + Vector2.Distance(Points[i], Points[(i + 1) % Count]);
    }

    public int Count => _angles.Length;

    public Vector2[] Directions { get; }

    public Vector2[] Points { get; }

    /// <summary>Metres around it to each point, and last back to the first one.</summary>
    public float[] Distances { get; }

    public static TunnelRing CreateRound(Vector2 radii, int segments) => new(Spread(segments), direction => direction * radii);

    /// <summary>A rectangle with as many points as a round one has, and its four corners.</summary>
    public static TunnelRing CreateBox(Vector2 radii, int segments)
    {
        float corner = MathF.Atan2(radii.Y, radii.X);
        float[] corners = [corner, MathF.PI - corner, MathF.PI + corner, MathF.Tau - corner];
        IEnumerable<float> between = Spread(segments).Where(angle => !corners.Any(other => MathF.Abs(other - angle) < SameAngle));
        return new TunnelRing([.. between.Concat(corners).Order()], FindEdge);

        Vector2 FindEdge(Vector2 direction)
        {
            Vector2 reach = radii / Vector2.Max(Vector2.Abs(direction), new Vector2(1e-6f));
            return direction * MathF.Min(reach.X, reach.Y);
        }
    }

    /// <summary>In radians from the first point on, once around included.</summary>
    public float AngleAt(int point) => point < Count ? _angles[point] : _angles[0] + MathF.Tau;

    private static float[] Spread(int segments) => [.. Enumerable.Range(0, segments).Select(i => MathF.Tau * i / segments)];
}
