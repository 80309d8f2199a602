using System.Numerics;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Rings: smooth ones share their corners, sharp ones give each triangle its own.</summary>
public sealed partial class Messi
{
    private readonly List<Vector3> _firstVertices = [];
    private Vector3[] _prevVertices = [];
    private Vector2[] _prevUVs = [];

    /// <summary>
    /// Adds a ring of points and joins it to its neighbour. All rings of a strip have the same number of points. Texture coordinates
    /// follow the distances: u grows from 0 to 1 around the ring, v by 1 for each length of the ring that the strip gets longer.
    /// </summary>
    /// <param name="closeLoop">Joins the last point to the first.</param>
    /// <param name="makeSharp">Hard edges and flat sides.</param>
    /// <param name="dontAddTris">For the last ring of a smooth strip: there is none behind it to reach for.</param>
    /// <param name="isLoopingTexture">False spreads u evenly over the points, whatever their distances.</param>
    /// <param name="overridedUVs">Takes the place of the worked out coordinates.</param>
    /// <param name="overrideDistance">Metres from the last ring.</param>
    /// <param name="overridedUv">Where the last ring lay in the picture, along the strip.</param>
    public void AddVertices(ReadOnlySpan<Vector3> newVertices, bool closeLoop = false, bool makeSharp = false, bool dontAddTris = false,
        bool isLoopingTexture = true, ReadOnlySpan<Vector2> overridedUVs = default, float? overrideDistance = null, float? overridedUv = null)
    {
        Count = newVertices.Length;
        if (Count == 0) return;
        float around = GetLength(newVertices);
        float step = overrideDistance ?? (Vertices.Count > 0 ? Vector3.Distance(Vertices[^1], newVertices[^1]) : 0f);
        float before = overridedUv ?? (UVs.Count > 0 ? Along(UVs[^1]) : InvertUV ? UvOffsetX : UvOffsetY);
        float along = Share(Share(step, InvertUV ? UvScaleY : UvScaleX), around) + before;

        if (!makeSharp) AddSmooth(newVertices, around, along, closeLoop, dontAddTris, isLoopingTexture, overridedUVs);
        else if (_prevVertices.Length != Count) BeginSharp(newVertices, around, along, overridedUVs);
        else AddSharp(newVertices, around, along, closeLoop, overridedUVs);
    }

    /// <summary>Closes both ends of the strip. Sharp ends are the squares over the first four points of the rings.</summary>
    public void FillEnds(bool makeSharp = false, ReadOnlySpan<Vector2> overrideUvs = default)
    {
        CheckVertices();
        if (Vertices.Count < Count) return;
        if (makeSharp) FillSharp(overrideUvs);
        else FillSmooth();
    }

    /// <summary>Begins anew with the last ring, so that a long strip can become several meshes without a seam.</summary>
    public void CreateSplit()
    {
        if (Count == 0 || Vertices.Count <= 2 * Count) return;
        Vector3[] ring = [.. Vertices[^Count..]];
        int before = Vertices.Count - Count - 1;
        float distance = Vector3.Distance(Vertices[before], ring[^1]);
        float uv = before < UVs.Count ? Along(UVs[before]) : InvertUV ? UvOffsetX : UvOffsetY;
        Clear();
        AddVertices(ring, overrideDistance: distance, overridedUv: uv);
    }

    private static float GetLength(ReadOnlySpan<Vector3> ring)
    {
        float length = 0f;
        for (int i = 1; i < ring.Length; i++) length += Vector3.Distance(ring[i - 1], ring[i]);
        return length;
    }

    /// <summary>A part of a whole; 0 where the whole is nothing, as in rings without size.</summary>
    private static float Share(float part, float whole) => whole == 0f ? 0f : part / whole;

    private float Along(Vector2 uv) => InvertUV ? uv.X : uv.Y;

    private void AddSmooth(ReadOnlySpan<Vector3> ring, float around, float along, bool closeLoop, bool dontAddTris, bool isLoopingTexture,
        ReadOnlySpan<Vector2> overridedUVs)
    {
        int count = ring.Length;
        int own = Vertices.Count / count * count;
        int next = own + count;
        float way = 0f;
        for (int i = 0; i < count; i++)
        {
            if (i > 0) way += Across(ring[i - 1], ring[i]);
            Vertices.Add(ring[i]);
            if (i == count - 1 && closeLoop) AddSquare(own + i, next + i, own, next);
            else if (i < count - 1 && !dontAddTris) AddSquare(own + i, next + i, own + i + 1, next + i + 1);

            float across = isLoopingTexture ? Share(way, around) : Share(i, count - 1);
            UVs.Add(InvertUV ? new Vector2(along, across) : new Vector2(across, along));
        }

        if (overridedUVs.IsEmpty || UVs.Count < overridedUVs.Length) return;
        UVs.RemoveRange(UVs.Count - overridedUVs.Length, overridedUVs.Length);
        UVs.AddRange(overridedUVs);
    }

    /// <summary>Two triangles between neighbours in one ring and those behind them in the next.</summary>
    private void AddSquare(int a, int behindA, int b, int behindB) => Tris.AddRange([a, behindA, b, behindA, behindB, b]);

    private float Across(Vector3 from, Vector3 to) => Share(Vector3.Distance(from, to), InvertUV ? UvScaleX : UvScaleY);

    private void BeginSharp(ReadOnlySpan<Vector3> ring, float around, float along, ReadOnlySpan<Vector2> overridedUVs)
    {
        _firstVertices.Clear();
        _firstVertices.AddRange(ring);
        _prevVertices = ring.ToArray();
        _prevUVs = new Vector2[ring.Length];
        float way = 0f;
        for (int i = 0; i < ring.Length; i++)
        {
            if (i > 0) way += Across(ring[i - 1], ring[i]);
            _prevUVs[i] = new Vector2(Share(way, around) + UvOffsetX, along + UvOffsetY);
        }

        Override(_prevUVs, overridedUVs);
    }

    private void AddSharp(ReadOnlySpan<Vector3> ring, float around, float along, bool closeLoop, ReadOnlySpan<Vector2> overridedUVs)
    {
        if (UVs.Count == 0) along = Along(_prevUVs[^1]) + Share(Vector3.Distance(_prevVertices[^1], ring[^1]), around);

        Vector3[] points = ring.ToArray();
        var uvs = new Vector2[points.Length];
        float way = 0f;
        for (int i = 0; i < points.Length; i++)
        {
            if (i > 0) way += Across(points[i - 1], points[i]);
            float across = Share(way, around);
            uvs[i] = InvertUV ? new Vector2(along + UvOffsetX, across) : new Vector2(across + UvOffsetX, along);
        }

        Override(uvs, overridedUVs);
        for (int i = 1; i < points.Length; i++) AddSharpSquare(i - 1, i);
        if (closeLoop) CloseSharp();
        (_prevVertices, _prevUVs) = (points, uvs);

        void AddSharpSquare(int a, int b)
        {
            AddSharpTriangle(_prevVertices[a], points[a], _prevVertices[b], _prevUVs[a], uvs[a], _prevUVs[b]);
            AddSharpTriangle(points[a], points[b], _prevVertices[b], uvs[a], uvs[b], _prevUVs[b]);
        }

        void CloseSharp()
        {
            AddSharpTriangle(_prevVertices[^1], points[0], _prevVertices[0], _prevUVs[^1], uvs[0], _prevUVs[0]);
            AddSharpTriangle(points[0], _prevVertices[^1], points[^1], uvs[0], _prevUVs[^1], uvs[^1]);
        }
    }

    private static void Override(Vector2[] uvs, ReadOnlySpan<Vector2> others) => others[..Math.Min(others.Length, uvs.Length)].CopyTo(uvs);

    private void AddSharpTriangle(Vector3 a, Vector3 b, Vector3 c, Vector2 uvA, Vector2 uvB, Vector2 uvC)
    {
        int first = Vertices.Count;
        Vertices.AddRange([a, b, c]);
        UVs.AddRange([uvA, uvB, uvC]);
        Tris.AddRange([first, first + 1, first + 2]);
    }

    private void FillSharp(ReadOnlySpan<Vector2> overrideUvs)
    {
        if (Count < 4) return;
        Vector3[] first = [.. _firstVertices.Count > 0 ? _firstVertices : Vertices[..Count]];
        Vector3[] last = _prevVertices.Length > 0 ? _prevVertices : [.. Vertices[^Count..]];
        float width = Vector3.Distance(first[0], first[1]);
        float height = Vector3.Distance(first[1], first[2]);
        ReadOnlySpan<Vector2> uvs = overrideUvs.Length >= 4
            ? overrideUvs
            : [Vector2.Zero, new Vector2(0f, width), new Vector2(height, 0f), new Vector2(height, width)];

        AddSharpTriangle(first[0], first[1], first[2], uvs[0], uvs[1], uvs[2]);
        AddSharpTriangle(first[0], first[2], first[3], uvs[0], uvs[2], uvs[3]);
        AddSharpTriangle(last[0], last[2], last[1], uvs[0], uvs[2], uvs[1]);
        AddSharpTriangle(last[0], last[3], last[2], uvs[0], uvs[3], uvs[2]);
    }

    private void FillSmooth()
    {
        int last = Vertices.Count - Count;
        for (int i = 1; i < Count - 1; i++)
        {
            Tris.AddRange([0, i, i + 1]);
            Tris.AddRange([last, last + i + 1, last + i]);
        }
    }
}
