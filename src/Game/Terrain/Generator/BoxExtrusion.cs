using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>
/// Makes a block of an upper side: a flat bottom, and walls down from all its outer edges. The walls are cut into rows, so that the block
/// can get thicker or thinner on its way down.
/// </summary>
internal sealed class BoxExtrusion
{
    private const int WALL_SLICE_MAX_TILES = 64;

    /// <summary>In metres. An edge that moves no farther than this along an axis runs along the other one.</summary>
    private const float Straight = 0.0001f;

    private const float EdgeTolerance = 0.00001f;

    private readonly SurfaceShape _shape;
    private readonly SurfaceBody _top;
    private readonly SurfaceBody _body = new();
    private readonly SurfaceTiles _tiles;

    /// <summary>The height of the walls in pictures.</summary>
    private readonly float _wallTiles;

    /// <summary>Where rows begin and end, from 0 at the top to 1 at the bottom.</summary>
    private readonly float[] _rows;

    /// <summary>How many times as large the block is at each of them, across and along.</summary>
    private readonly Vector2[] _scales;

    /// <summary>Pictures around a round block at each of them.</summary>
    private readonly int[] _tilesAround;

    private readonly Vector3 _centre;

    private readonly HoleRim _holes;

    private BoxExtrusion(SurfaceShape shape, SurfaceBody top, HoleRim holes)
    {
        _shape = shape;
        _top = top;
        _holes = holes;
        _tiles = shape.Tiles;
        _centre = top.MeasureBounds().Centre with { Y = 0f };
        float wallTiles = shape.SizeY / _tiles.Depth;
        _wallTiles = _tiles.TextureUsageActive ? MathF.Min(wallTiles, WALL_SLICE_MAX_TILES) : wallTiles;
        _rows = FindRows();
        _scales = [.. _rows.Select(FindScale)];
        _tilesAround = [.. _scales.Select(CountTilesAround)];
    }

    private int Last => _rows.Length - 1;

    private bool IsScaledFromTopToBottom => _shape is { SizeCurve: not null, FollowsPath: false };

    public static SurfaceBody ExtrudeGeneratedMeshToBox(SurfaceShape shape, SurfaceBody top, HoleRim holes)
    {
        if (top.Triangles.Count == 0) return top;
        var extrusion = new BoxExtrusion(shape, top, holes);
        if (shape.Sides.HasFlag(BoxSides.Top)) extrusion.AddFace(0, isTurned: false);
        if (shape.Sides.HasFlag(BoxSides.Bottom)) extrusion.AddFace(extrusion.Last, isTurned: true);
        extrusion.AddWalls();
        return extrusion._body;
    }

    private float[] FindRows()
    {
        int segments = !IsScaledFromTopToBottom ? 1 : _shape.SizeCurveSegments < 3 ? 2 : _shape.SizeCurveSegments;
        var rows = new List<float>();
        for (int i = 0; i <= segments; i++) rows.Add(i / (float)segments);

        // Where only a part of the picture is used, a row ends with each picture, counted from the bottom.
        for (int tile = 1; _tiles.TextureUsageActive && tile < _wallTiles; tile++) rows.Add(1f - tile / _wallTiles);
        rows.Sort();
        for (int i = rows.Count - 1; i > 0; i--)
        {
            if (rows[i] - rows[i - 1] <= EdgeTolerance) rows.RemoveAt(i);
        }

        return [.. rows];
    }

    private Vector2 FindScale(float row)
    {
        return Vector2.Lerp(Vector2.One, _shape.BottomScale, row) * (IsScaledFromTopToBottom ? _shape.SizeScaleAt(row) : 1f);
    }

    private int CountTilesAround(Vector2 scale)
    {
        float around = (_shape.SizeX + _shape.SizeZ) * 0.25f * MathF.Tau * (scale.X + scale.Y) / 2f;
        int tiles = Math.Max(1, Numbers.Round(around / _tiles.Width));
        return _tiles.TextureUsageActive ? Math.Min(tiles, Math.Max(3, _shape.CircleSegments)) : tiles;
    }

    /// <summary>Where a point of the upper side comes to lie at a row.</summary>
    private Vector3 Lower(Vector3 point, int row)
    {
        if (row == 0 && _scales[0] == Vector2.One) return point;
        Vector3 aside = (point - _centre) * new Vector3(_scales[row].X, 0f, _scales[row].Y);
        float height = row == Last ? -_shape.SizeY : float.Lerp(point.Y, -_shape.SizeY, _rows[row]);
        return new Vector3(_centre.X + aside.X, height, _centre.Z + aside.Z);
    }

    private void AddFace(int row, bool isTurned)
    {
        int first = _body.Vertices.Count;
        for (int i = 0; i < _top.Vertices.Count; i++)
        {
            Vector3 from = _top.Vertices[i];
            Vector3 to = Lower(from, row);
            _body.Add(to, _top.UVs[i] + _tiles.ShiftWith(to - from));
        }

        for (int i = 0; i + 2 < _top.Triangles.Count; i += 3)
        {
            (int a, int b, int c) = (first + _top.Triangles[i], first + _top.Triangles[i + 1], first + _top.Triangles[i + 2]);
            _body.Triangles.AddRange(isTurned ? [a, c, b] : [a, b, c]);
        }
    }

    private void AddWalls()
    {
        foreach (OuterEdge edge in OuterEdge.FindAll(_top))
        {
            (Vector3 from, Vector3 to) = (_top.Vertices[edge.From], _top.Vertices[edge.To]);
            if (_holes.IsVolumeHoleRimEdge(from, to) || IsWallSideEnabled(from, to, _top.Vertices[edge.Opposite])) AddWall(from, to);
        }
    }

    /// <summary>Slanted edges belong to no side, so they always get their wall.</summary>
    private bool IsWallSideEnabled(Vector3 from, Vector3 to, Vector3 opposite)
    {
        Vector3 along = Vector3.Abs(to - from);
        Vector3 outward = (from + to) / 2f - opposite;
        if (along.Z <= Straight) return _shape.Sides.HasFlag(outward.Z >= 0f ? BoxSides.North : BoxSides.South);
        return along.X > Straight || _shape.Sides.HasFlag(outward.X >= 0f ? BoxSides.East : BoxSides.West);
    }

    private void AddWall(Vector3 from, Vector3 to)
    {
        (float[] us, float[] ends, UvBasis basis) = SpreadAcross(from, to);
        (float[] heights, float[] endHeights) = (MeasureHeights(from, to - from), MeasureHeights(to, to - from));
        for (int row = 0; row < Last; row++)
        {
            Vector2 fold = FindFold(us, ends, heights, endHeights, row);
            int first = Add(from, us, heights, row);
            Add(to, ends, endHeights, row);
            Add(to, ends, endHeights, row + 1);
            Add(from, us, heights, row + 1);
            _body.Triangles.AddRange([first, first + 2, first + 1, first, first + 3, first + 2]);

            int Add(Vector3 point, float[] across, float[] up, int at) =>
                _body.Add(Lower(point, at), new Vector2(across[at], up[at]) - fold, basis);
        }
    }

    /// <summary>The texture's u at both ends of a wall, for each row.</summary>
    private (float[] From, float[] To, UvBasis Basis) SpreadAcross(Vector3 from, Vector3 to)
    {
        if (_shape.IsDisc) return SpreadAround(from, to);
        Vector3 along = Vector3.Abs(to - from);
        if (along.Z <= Straight) return SpreadAlong(from, to, Vector3.UnitX, UvBasis.FromScaledX | UvBasis.FromScaledY);
        if (along.X <= Straight) return SpreadAlong(from, to, Vector3.UnitZ, UvBasis.FromScaledY);

        var starts = new float[_rows.Length];
        var ends = new float[_rows.Length];
        for (int row = 0; row < _rows.Length; row++)
        {
            Vector3 way = Lower(to, row) - Lower(from, row);
            float tiles = _tiles.TextureUsageActive ? 1f : (way with { Y = 0f }).Length() / _tiles.Width;
            starts[row] = _tiles.ColumnStart;
            ends[row] = _tiles.ColumnStart + _tiles.ColumnWidth * tiles;
        }

        return (starts, ends, UvBasis.FromScaledY);
    }

    private (float[] From, float[] To, UvBasis Basis) SpreadAround(Vector3 from, Vector3 to)
    {
        float start = AngleOf(from), end = AngleOf(to);
        if (MathF.Abs(end - start) > MathF.PI) _ = start < end ? start += MathF.Tau : end += MathF.Tau;
        return ([.. _tilesAround.Select(tiles => At(start, tiles))], [.. _tilesAround.Select(tiles => At(end, tiles))], UvBasis.FromScaledY);

        float AngleOf(Vector3 point) => MathF.Atan2(point.Z - _centre.Z, point.X - _centre.X);

        float At(float angle, int tiles) => _tiles.ColumnStart + angle / MathF.Tau * tiles * _tiles.ColumnWidth;
    }

    private (float[] From, float[] To, UvBasis Basis) SpreadAlong(Vector3 from, Vector3 to, Vector3 axis, UvBasis basis)
    {
        float nearest = MathF.Min(Vector3.Dot(from, axis), Vector3.Dot(to, axis));
        float origin = _tiles.UVRotationActive ? 0f : _tiles.Width * MathF.Floor(nearest / _tiles.Width + EdgeTolerance);
        return ([.. _rows.Select((_, row) => At(from, row))], [.. _rows.Select((_, row) => At(to, row))], basis);

        float At(Vector3 point, int row) =>
            _tiles.ColumnStart + _tiles.ColumnWidth * (Vector3.Dot(Lower(point, row), axis) - origin) / _tiles.Width;
    }

    /// <summary>The texture's v for each row, measured along the wall from the bottom up.</summary>
    private float[] MeasureHeights(Vector3 point, Vector3 along)
    {
        var heights = new float[_rows.Length];
        for (int row = Last - 1; row >= 0; row--)
            heights[row] = heights[row + 1] + WallDrop(Lower(point, row) - Lower(point, row + 1), along with { Y = 0f }) / _tiles.Depth;
        for (int row = 0; _tiles.TextureUsageActive && row < heights.Length; row++) heights[row] = _wallTiles * (1f - _rows[row]);
        return heights;
    }

    /// <summary>The length of a slanted line, without what of it runs along the wall.</summary>
    private static float WallDrop(Vector3 slant, Vector3 along)
    {
        if (along.LengthSquared() < 1e-8f) return slant.Length();
        Vector3 direction = along.ToDirection();
        return (slant - direction * Vector3.Dot(slant, direction)).Length();
    }

    /// <summary>What brings a piece of wall back to the first picture, where only a part of it is used.</summary>
    private Vector2 FindFold(float[] us, float[] ends, float[] heights, float[] endHeights, int row)
    {
        if (!_tiles.TextureUsageActive) return Vector2.Zero;
        float left = MathF.Min(MathF.Min(us[row], us[row + 1]), MathF.Min(ends[row], ends[row + 1]));
        float low = MathF.Min(heights[row + 1], endHeights[row + 1]);
        return new Vector2(_tiles.Columns > 1 ? 0f : MathF.Floor(left + EdgeTolerance), MathF.Floor(low + EdgeTolerance));
    }
}
