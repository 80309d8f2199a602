using System.Numerics;
using System.Runtime.InteropServices;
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
    private readonly List<LandFace> _faces = [];
    private readonly List<string> _paints = [];
    private readonly Lazy<LandFaces> _known;

    public LandShape() =>
        _known = new Lazy<LandFaces>(() => new LandFaces(CollectionsMarshal.AsSpan(_points), CollectionsMarshal.AsSpan(_faces)));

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
        _points.EnsureCapacity(start + rings.Count * size);
        _faces.EnsureCapacity(_faces.Count + rings.Count * size * 2);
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

    /// <summary>Takes over a surface that is there already.</summary>
    /// <param name="triangles">Numbers of points, three for each.</param>
    /// <param name="paint">The paint of a face by its points.</param>
    public void Add(List<Vector3> points, List<int> triangles, Func<int, int, int, string> paint)
    {
        int start = _points.Count;
        _points.AddRange(points);
        for (int i = 0; i + 2 < triangles.Count; i += 3)
        {
            (int a, int b, int c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            _faces.Add(new LandFace(start + a, start + b, start + c, NumberOf(paint(a, b, c))));
        }
    }

    /// <summary>Closes a ring of points with a fan.</summary>
    public void Cap(int first, int count, string paint)
    {
        for (int i = 1; i + 1 < count; i++) _faces.Add(new LandFace(first, first + i, first + i + 1, NumberOf(paint)));
    }

    /// <summary>The same with all its points elsewhere, as when straight land is laid round a bend.</summary>
    public LandShape Move(Func<Vector3, Vector3> place)
    {
        var moved = new LandShape { Shade = Shade, Glow = Glow };
        moved._points.AddRange(_points.Select(place));
        moved._faces.AddRange(_faces);
        moved._paints.AddRange(_paints);
        return moved;
    }

    /// <summary>Leaves out triangles by their middle.</summary>
    public void Remove(Predicate<Vector3> isUnwanted) =>
        _faces.RemoveAll(face => isUnwanted((_points[face.A] + _points[face.B] + _points[face.C]) / 3f));

    /// <summary>Turns all triangles round.</summary>
    public void Flip()
    {
        for (int i = 0; i < _faces.Count; i++) _faces[i] = _faces[i] with { B = _faces[i].C, C = _faces[i].B };
    }

    public Vector3 NormalOf(int face) => _faces[face].Outward(CollectionsMarshal.AsSpan(_points));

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
        int first = (int)((long)_faces.Count * piece / pieceCount);
        int end = (int)((long)_faces.Count * (piece + 1) / pieceCount);
        var corners = new LandCorners(CollectionsMarshal.AsSpan(_faces)[first..end]);
        float smooth = MathF.Cos(sharp * Rotations.ToRadians);
        LandFaces known = _known.Value;
        for (int i = first; i < end; i++)
        {
            if (!known.HasArea(i)) continue;
            LandFace face = _faces[i];
            corners.Add(face.A, known.NormalAt(i, face.A, smooth), face.Paint);
            corners.Add(face.B, known.NormalAt(i, face.B, smooth), face.Paint);
            corners.Add(face.C, known.NormalAt(i, face.C, smooth), face.Paint);
        }

        return Fill(new Mesh(name), corners, colours);
    }

    private Mesh Fill(Mesh mesh, LandCorners corners, ColourScheme colours)
    {
        Paint[] paints = [.. _paints.Select(name => new Paint(colours.Colours[name], Glow: Glow?.Invoke(name) ?? 0f))];
        Vector4[] tones = [.. paints.Select(static paint => paint.Colour.ToLinear())];
        Vector4[] finishes = [.. paints.Select(static paint => new Vector4(paint.Rough, paint.Metal, paint.Glow, 0f))];
        ReadOnlySpan<LandCorner> all = corners.All;
        Span<Vector3> places = Grow(mesh.Vertices, all.Length), normals = Grow(mesh.Normals, all.Length);
        Span<Vector4> tints = Grow(mesh.Colours, all.Length), surfaces = Grow(mesh.Finishes, all.Length);
        for (int i = 0; i < all.Length; i++)
        {
            (int point, Vector3 normal, int paint) = (all[i].Point, all[i].Normal, all[i].Paint);
            places[i] = _points[point];
            normals[i] = normal;
            tints[i] = (tones[paint] * (Shade?.Invoke(point) ?? 1f)) with { W = 1f };
            surfaces[i] = finishes[paint];
        }

        corners.Triangles.CopyTo(Grow(mesh.Triangles, corners.Triangles.Length));
        mesh.Apply();
        return mesh;

        static Span<T> Grow<T>(List<T> list, int count)
        {
            CollectionsMarshal.SetCount(list, count);
            return CollectionsMarshal.AsSpan(list);
        }
    }

    private int NumberOf(string paint)
    {
        int known = _paints.IndexOf(paint);
        if (known >= 0) return known;
        _paints.Add(paint);
        return _paints.Count - 1;
    }

    private void AddFace(int a, int b, int c, int row, int column, Func<int, int, Vector3, string> paint) =>
        _faces.Add(new LandFace(a, b, c, NumberOf(paint(row, column, (_points[a] + _points[b] + _points[c]) / 3f))));
}
