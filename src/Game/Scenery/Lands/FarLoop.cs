using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>
/// A line all around a track with bends, for what stands before the sky. Seen from within it is as a far row behind a straight track: x
/// below 0 is that far outside of the track, z is along the line.
/// </summary>
internal sealed class FarLoop
{
    /// <summary>Metres outside of the track where z is measured.</summary>
    private const float Distance = 190f;

    /// <summary>Degrees between two directions at a corner.</summary>
    private const float Turn = 2f;

    /// <summary>From corner to corner: where the nearest part of the track is, which way leads outwards, and how far along the line it is.</summary>
    private readonly List<(Vector2 Anchor, Vector2 Outwards, float Z)> _nodes = [];

    /// <param name="track">Its points, x and z.</param>
    public FarLoop(IEnumerable<Vector2> track)
    {
        List<Vector2> corners = FindCorners([.. track.OrderBy(static point => point.X).ThenBy(static point => point.Y)]);
        for (int i = 0; i <= corners.Count; i++)
        {
            Vector2 before = corners[(i + corners.Count - 1) % corners.Count], corner = corners[i % corners.Count], after = corners[(i + 1) % corners.Count];
            float from = GetAngle(corner - before);
            float turn = (GetAngle(after - corner) - from + 2f * MathF.Tau) % MathF.Tau;
            int steps = Math.Max(1, (int)MathF.Ceiling(turn / (Turn * Rotations.ToRadians)));

            // It is closed by the first corner, which is only turned round once.
            for (int step = 0; step <= (i == corners.Count ? 0 : steps); step++) Add(corner, from + turn * step / steps);
        }
    }

    public float Length => _nodes[^1].Z;

    public Vector3 Lay(Vector3 planned)
    {
        (Vector2 anchor, Vector2 outwards) = Find(planned.Z);
        Vector2 place = anchor - outwards * planned.X;
        return new Vector3(place.X, planned.Y, place.Y);
    }

    /// <summary>In degrees: that of a track from which this place is behind it.</summary>
    public float GetHeading(float z)
    {
        Vector2 outwards = Find(z).Outwards;
        return MathF.Atan2(outwards.Y, -outwards.X) * Rotations.ToDegrees;
    }

    /// <summary>Metres outside of all corners; 0 or less within them.</summary>
    public float DistanceTo(Vector2 place)
    {
        float most = float.NegativeInfinity;
        foreach ((Vector2 anchor, Vector2 outwards, _) in _nodes) most = MathF.Max(most, Vector2.Dot(place - anchor, outwards));
        return most;
    }

    private void Add(Vector2 corner, float angle)
    {
        // The way along the line is clockwise from above, and outwards lies to the left of it.
        (float sine, float cosine) = MathF.SinCos(angle);
        var outwards = new Vector2(-cosine, sine);
        float z = _nodes.Count == 0 ? 0f : _nodes[^1].Z + Vector2.Distance(corner + outwards * Distance, _nodes[^1].Anchor + _nodes[^1].Outwards * Distance);
        _nodes.Add((corner, outwards, z));
    }

    private (Vector2 Anchor, Vector2 Outwards) Find(float z)
    {
        z -= MathF.Floor(z / Length) * Length;
        int next = 0;
        for (int high = _nodes.Count - 1; next < high;)
        {
            int middle = (next + high) / 2;
            if (_nodes[middle].Z < z) next = middle + 1;
            else high = middle;
        }

        if (next == 0) return (_nodes[0].Anchor, _nodes[0].Outwards);
        (Vector2 Anchor, Vector2 Outwards, float Z) a = _nodes[next - 1], b = _nodes[next];
        float share = (z - a.Z) / (b.Z - a.Z);
        return (Vector2.Lerp(a.Anchor, b.Anchor, share), Vector2.Normalize(Vector2.Lerp(a.Outwards, b.Outwards, share)));
    }

    /// <summary>The heading of a way, clockwise from z, in radians.</summary>
    private static float GetAngle(Vector2 way) => MathF.Atan2(way.X, way.Y);

    /// <summary>The corners of a line that encloses all points as tightly as a rubber band, clockwise from above.</summary>
    private static List<Vector2> FindCorners(Vector2[] points)
    {
        var corners = new List<Vector2>();
        Wind(points);
        Array.Reverse(points);
        Wind(points);
        return corners;

        void Wind(Vector2[] sorted)
        {
            int first = corners.Count;
            foreach (Vector2 point in sorted)
            {
                while (corners.Count >= first + 2 && Cross(corners[^1] - corners[^2], point - corners[^1]) >= 0f) corners.RemoveAt(corners.Count - 1);
                corners.Add(point);
            }

            corners.RemoveAt(corners.Count - 1);
        }

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }
}
