using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>
/// A piece of land under construction: triangles, each with the name of its paint. Once meshes are made of it, it stays as it is; that
/// may happen on several threads.
/// </summary>
public sealed class LandShape
{
    private readonly List<Vector3> _points = [];
    private readonly List<(int A, int B, int C, string Paint)> _faces = [];
    private readonly Lazy<List<int>[]> _around;
    private readonly Lazy<Vector3[]> _outward;

    public LandShape()
    {
        _around = new Lazy<List<int>[]>(FacesAroundPoints);
        _outward = new Lazy<Vector3[]>(() => [.. _faces.Select(Outward)]);
    }

    public IReadOnlyList<Vector3> Points => _points;

    /// <summary>Darkens corners: 1 leaves them as they are.</summary>
    public Func<int, float>? Shade { get; set; }

    /// <summary>How much a paint shines by itself, from 0 to 1.</summary>
    public Func<string, float>? Glow { get; set; }

    /// <summary>Stretches a surface over rings of points, each with as many as the next.</summary>
    /// <param name="paint">The paint of a face by the numbers of its first ring and point, and by its middle.</param>
    public void Skin(IReadOnlyList<Vector3[]> rings, bool isClosed, Func<int, int, Vector3, string> paint)
    {
        int start = _points.Count;
        int size = rings[0].Length;
        foreach (Vector3[] ring in rings) _points.AddRange(ring);
        for (int row = 0; row + 1 < rings.Count; row++)
        {
            for (int column = 0; column < (isClosed ? size : size - 1); column++)
            {
                int a = start + row * size + column;
                int b = start + row * size + (column + 1) % size;
                AddFace(a, b, b + size, row, column, paint);
                AddFace(a, b + size, a + size, row, column, paint);
            }
        }
    }

    /// <summary>Closes a ring of points with a fan.</summary>
    public void Cap(int first, int count, string paint)
    {
        for (int i = 1; i + 1 < count; i++) _faces.Add((first, first + i, first + i + 1, paint));
    }

    /// <summary>Turns all triangles round.</summary>
    public void Flip()
    {
        for (int i = 0; i < _faces.Count; i++) _faces[i] = (_faces[i].A, _faces[i].C, _faces[i].B, _faces[i].Paint);
    }

    public Vector3 NormalOf(int face) => Outward(_faces[face]);

    /// <summary>How far the surface reaches towards the camera at a height and place along the track.</summary>
    /// <param name="from">The share of the shape, in the order in which it was made, before which it needn't look.</param>
    /// <param name="to">The share behind which it needn't look.</param>
    public float FrontAt(float y, float z, float from = 0f, float to = 1f)
    {
        float front = float.NegativeInfinity;
        var at = new Vector2(y, z);
        int end = Math.Min(_faces.Count, (int)(_faces.Count * to));
        for (int i = Math.Max(0, (int)(_faces.Count * from)); i < end; i++)
        {
            (int a, int b, int c, _) = _faces[i];
            Vector2 origin = Flat(a);
            Vector2 side = Flat(b) - origin;
            Vector2 other = Flat(c) - origin;
            float area = side.X * other.Y - side.Y * other.X;
            if (MathF.Abs(area) < 1e-9f) continue;
            Vector2 way = at - origin;
            float u = (way.X * other.Y - way.Y * other.X) / area;
            float v = (side.X * way.Y - side.Y * way.X) / area;
            if (u >= 0f && v >= 0f && u + v <= 1f)
                front = MathF.Max(front, _points[a].X + u * (_points[b].X - _points[a].X) + v * (_points[c].X - _points[a].X));
        }

        return front;

        Vector2 Flat(int point) => new(_points[point].Y, _points[point].Z);
    }

    /// <param name="sharp">In degrees: edges that bend less are rounded by the light.</param>
    public Mesh ToMesh(string name, ColourScheme colours, float sharp) => ToMesh(name, colours, sharp, 0, 1);

    /// <summary>One of so many pieces of the same size. No seam shows between them.</summary>
    public Mesh ToMesh(string name, ColourScheme colours, float sharp, int piece, int pieceCount)
    {
        var mesh = new Mesh(name);
        var corners = new Dictionary<(int Point, Vector3 Normal, string Paint), int>();
        List<int>[] around = _around.Value;
        Vector3[] outward = _outward.Value;
        float smooth = MathF.Cos(sharp * Rotations.ToRadians);

        int end = (int)((long)_faces.Count * (piece + 1) / pieceCount);
        for (int i = (int)((long)_faces.Count * piece / pieceCount); i < end; i++)
        {
            (int a, int b, int c, string paint) = _faces[i];
            if (outward[i].Length() < 1e-9f) continue;
            foreach (int point in (ReadOnlySpan<int>)[a, b, c])
            {
                Vector3 normal = MeanNormal(i, around[point], outward, smooth);
                var key = (point, new Vector3(MathF.Round(normal.X, 3), MathF.Round(normal.Y, 3), MathF.Round(normal.Z, 3)), paint);
                if (!corners.TryGetValue(key, out int corner))
                    corners[key] = corner = AddCorner(mesh, point, normal, new Paint(colours.Colours[paint], Glow: Glow?.Invoke(paint) ?? 0f));
                mesh.Triangles.Add(corner);
            }
        }

        mesh.Apply();
        return mesh;
    }

    private static Vector3 MeanNormal(int face, List<int> neighbours, Vector3[] outward, float smooth)
    {
        Vector3 own = Vector3.Normalize(outward[face]);
        Vector3 sum = Vector3.Zero;
        foreach (int other in neighbours)
        {
            float length = outward[other].Length();
            if (length > 1e-9f && Vector3.Dot(own, outward[other] / length) >= smooth) sum += outward[other];
        }

        return sum.Length() > 1e-9f ? Vector3.Normalize(sum) : own;
    }

    private int AddCorner(Mesh mesh, int point, Vector3 normal, Paint paint)
    {
        mesh.Vertices.Add(_points[point]);
        mesh.Normals.Add(normal);
        float shade = Shade?.Invoke(point) ?? 1f;
        mesh.Colours.Add((paint.Colour.ToLinear() * shade) with { W = 1f });
        mesh.Finishes.Add(new Vector4(paint.Rough, paint.Metal, paint.Glow, 0f));
        return mesh.Vertices.Count - 1;
    }

    private List<int>[] FacesAroundPoints()
    {
        var around = new List<int>[_points.Count];
        for (int i = 0; i < around.Length; i++) around[i] = [];
        for (int i = 0; i < _faces.Count; i++)
        {
            around[_faces[i].A].Add(i);
            around[_faces[i].B].Add(i);
            around[_faces[i].C].Add(i);
        }

        return around;
    }

    private void AddFace(int a, int b, int c, int row, int column, Func<int, int, Vector3, string> paint) =>
        _faces.Add((a, b, c, paint(row, column, (_points[a] + _points[b] + _points[c]) / 3f)));

    private Vector3 Outward((int A, int B, int C, string Paint) face) =>
        Vector3.Cross(_points[face.B] - _points[face.A], _points[face.C] - _points[face.A]);
}
