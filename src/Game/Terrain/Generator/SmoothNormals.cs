using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Shades surfaces softly across the seams between their cells, and leaves sharp edges sharp.</summary>
public static class SmoothNormals
{
    /// <summary>In degrees: sides that meet more sharply don't share their shading.</summary>
    private const float NORMAL_SMOOTHING_ANGLE = 60f;

    private static readonly float SmallestCosine = MathF.Cos(NORMAL_SMOOTHING_ANGLE * Rotations.ToRadians) - 1e-7f;

    /// <summary>
    /// Each corner gets the mean direction of the triangles around its place, each by the angle that it takes there. Only those count whose
    /// side looks about the same way as the corner's own.
    /// </summary>
    public static void RecalculateNormalsSmoothed(IReadOnlyList<Vector3> vertices, IReadOnlyList<int> triangles, List<Vector3> normals)
    {
        Vector3[] pulls = MeasurePulls(vertices, triangles);
        int[] places = PositionWeld.BuildPositionWeldMap(vertices, out int placeCount);
        (int[] firsts, int[] corners) = GroupCorners(triangles, places, placeCount);
        var own = new Vector3[vertices.Count];
        for (int i = 0; i < pulls.Length; i++) own[triangles[i]] += pulls[i];

        normals.Clear();
        normals.EnsureCapacity(own.Length);
        for (int i = 0; i < own.Length; i++)
        {
            Vector3 direction = own[i].ToDirection();
            Vector3 sum = Vector3.Zero;
            for (int j = firsts[places[i]]; j < firsts[places[i] + 1]; j++)
            {
                Vector3 pull = pulls[corners[j]];
                if (Vector3.Dot(pull, direction) >= SmallestCosine * pull.Length()) sum += pull;
            }

            normals.Add(sum.LengthSquared() > 1e-16f ? sum.ToDirection() : direction);
        }
    }

    /// <summary>For each corner of each triangle its outward direction, as long as its angle is wide.</summary>
    private static Vector3[] MeasurePulls(IReadOnlyList<Vector3> vertices, IReadOnlyList<int> triangles)
    {
        var pulls = new Vector3[triangles.Count];
        for (int first = 0; first + 2 < pulls.Length; first += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (vertices[triangles[first]], vertices[triangles[first + 1]], vertices[triangles[first + 2]]);
            Vector3 outward = Vector3.Cross(b - a, c - a).ToDirection();
            pulls[first] = outward * CornerAngle(b - a, c - a);
            pulls[first + 1] = outward * CornerAngle(c - b, a - b);
            pulls[first + 2] = outward * CornerAngle(a - c, b - c);
        }

        return pulls;
    }

    /// <summary>In radians.</summary>
    private static float CornerAngle(Vector3 a, Vector3 b)
    {
        float product = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return product < 1e-12f ? 0f : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / product, -1f, 1f));
    }

    /// <summary>The corners of triangles at each place, one place after the other, and where those of each begin.</summary>
    private static (int[] Firsts, int[] Corners) GroupCorners(IReadOnlyList<int> triangles, int[] places, int placeCount)
    {
        var firsts = new int[placeCount + 1];
        for (int i = 0; i < triangles.Count; i++) firsts[places[triangles[i]] + 1]++;
        for (int i = 0; i < placeCount; i++) firsts[i + 1] += firsts[i];

        var corners = new int[triangles.Count];
        int[] next = firsts[..placeCount];
        for (int i = 0; i < corners.Length; i++) corners[next[places[triangles[i]]]++] = i;
        return (firsts, corners);
    }
}
