using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>An edge that only one triangle of a surface has.</summary>
/// <param name="From">The corners at its ends, in the order of the triangle.</param>
/// <param name="Opposite">The triangle's third corner.</param>
internal readonly record struct OuterEdge(int From, int To, int Opposite)
{
    /// <summary>
    /// Corners within a millimetre of each other count as one, because cells don't share theirs. Triangles that lose a side by that don't
    /// count, so that their neighbours meet.
    /// </summary>
    public static List<OuterEdge> FindAll(SurfaceBody surface)
    {
        int[] welded = WeldCorners(surface.Vertices);
        var uses = new Dictionary<(int, int), int>();
        List<int> triangles = surface.Triangles;
        for (int i = 0; i < triangles.Count; i++)
        {
            if (IsLine(i)) continue;
            (int, int) edge = KeyAt(i);
            uses[edge] = uses.GetValueOrDefault(edge) + 1;
        }

        var edges = new List<OuterEdge>();
        for (int i = 0; i < triangles.Count; i++)
        {
            if (!IsLine(i) && uses[KeyAt(i)] == 1) edges.Add(new OuterEdge(IndexAt(i, 0), IndexAt(i, 1), IndexAt(i, 2)));
        }

        return edges;

        int IndexAt(int corner, int ahead) => triangles[corner - corner % 3 + (corner + ahead) % 3];

        bool IsLine(int corner)
        {
            (int a, int b, int c) = (welded[IndexAt(corner, 0)], welded[IndexAt(corner, 1)], welded[IndexAt(corner, 2)]);
            return a == b || b == c || c == a;
        }

        (int, int) KeyAt(int corner)
        {
            (int a, int b) = (welded[IndexAt(corner, 0)], welded[IndexAt(corner, 1)]);
            return a < b ? (a, b) : (b, a);
        }
    }

    /// <summary>The same key for all points within the same cubic millimetre.</summary>
    public static (long X, long Y, long Z) Quantize(Vector3 point) =>
        ((long)MathF.Round(point.X * 1000f), (long)MathF.Round(point.Y * 1000f), (long)MathF.Round(point.Z * 1000f));

    private static int[] WeldCorners(List<Vector3> corners)
    {
        var places = new Dictionary<(long, long, long), int>(corners.Count);
        var welded = new int[corners.Count];
        for (int i = 0; i < welded.Length; i++)
        {
            (long, long, long) key = Quantize(corners[i]);
            if (!places.TryGetValue(key, out welded[i])) places.Add(key, welded[i] = places.Count);
        }

        return welded;
    }
}
