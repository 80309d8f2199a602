using System.Numerics;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Gathers the corners of a mesh, one for all triangles that share its place, light and paint.</summary>
internal sealed class LandCorners
{
    /// <summary>Directions that differ by less than one in so many are the same.</summary>
    private const float Grain = 1000f;

    private readonly int _firstPoint;

    /// <summary>The first corner at each point, or -1.</summary>
    private readonly int[] _firsts;
    private readonly LandCorner[] _corners;
    private readonly int[] _triangles;
    private int _cornerCount;
    private int _triangleCount;

    /// <param name="faces">All whose corners will come.</param>
    public LandCorners(ReadOnlySpan<LandFace> faces)
    {
        (int low, int high) = (int.MaxValue, -1);
        foreach (LandFace face in faces)
        {
            low = Math.Min(low, Math.Min(face.A, Math.Min(face.B, face.C)));
            high = Math.Max(high, Math.Max(face.A, Math.Max(face.B, face.C)));
        }

        _firstPoint = low;
        _firsts = new int[Math.Max(0, high - low + 1)];
        Array.Fill(_firsts, -1);
        _corners = new LandCorner[faces.Length * 3];
        _triangles = new int[faces.Length * 3];
    }

    public ReadOnlySpan<LandCorner> All => _corners.AsSpan(0, _cornerCount);

    /// <summary>Numbers of corners, three for each triangle.</summary>
    public ReadOnlySpan<int> Triangles => _triangles.AsSpan(0, _triangleCount);

    public void Add(int point, Vector3 normal, int paint) => _triangles[_triangleCount++] = Find(point, normal, paint);

    private int Find(int point, Vector3 normal, int paint)
    {
        ref int first = ref _firsts[point - _firstPoint];
        Vector3 way = Vector3.Round(normal * Grain);
        for (int i = first; i >= 0; i = _corners[i].Next)
        {
            if (_corners[i].Paint == paint && Vector3.Round(_corners[i].Normal * Grain) == way) return i;
        }

        _corners[_cornerCount] = new LandCorner(point, normal, paint, first);
        return first = _cornerCount++;
    }
}
