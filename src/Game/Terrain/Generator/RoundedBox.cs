/*
 * Builds the body of a block below an upper side that has already been made. ExtrudeRoundedBox is
 * the way in: the constructor records heights, outline and edge profile, then the upper side,
 * shell, bottom and hole walls are appended to one shared body. The shell is a grid with a row for
 * each profile step and a column for each outline point. Its faces are left out where a side isn't
 * wanted or where a hole leaves no upper side to join.
 */
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Makes a block with round edges and corners of the flat part of its upper side.</summary>
internal sealed class RoundedBox
{
    private readonly SurfaceShape _shape;
    private readonly SurfaceBody _top;
    private readonly SurfaceBody _body = new();
    private readonly List<OutlinePoint> _outline;
    private readonly EdgeProfileStep[] _profile;

    /// <summary>The highest point of the upper side at each place. Where a hole is, there is none.</summary>
    private readonly Dictionary<(long, long, long), float> _heights = [];

    private readonly Vector3 _centre;

    /// <summary>How many times as large the bottom is, across and along.</summary>
    private readonly Vector2 _bottomScale;

    private RoundedBox(SurfaceShape shape, SurfaceBody top, HoleRim holes)
    {
        _shape = shape;
        _top = top;
        // Corners on hole rims become extra columns, so that the shell has a line where a hole
        // cuts into the edge.
        List<Vector3> cuts = top.Vertices.FindAll(holes.Contains);
        _outline = OutlinePoint.BuildInsetOutline(
            TopSurface.BuildXBreakpoints(shape), TopSurface.BuildZBreakpoints(shape), cuts, shape.PivotOffset, shape.EdgeSegments);
        _profile = EdgeProfileStep.BuildEdgeProfile(shape.EdgeRadius, shape.EdgeSegments);
        _centre = top.MeasureBounds().Centre with { Y = 0f };
        _bottomScale = shape.BottomScale;
        foreach (Vector3 vertex in top.Vertices)
        {
            (long, long, long) key = PlanKey(vertex);
            _heights[key] = MathF.Max(vertex.Y, _heights.GetValueOrDefault(key, float.NegativeInfinity));
        }
    }

    public static SurfaceBody ExtrudeRoundedBox(SurfaceShape shape, SurfaceBody top, HoleRim holes)
    {
        // An empty upper side comes back as the same object; otherwise the result is a new body.
        if (top.Triangles.Count == 0) return top;
        var box = new RoundedBox(shape, top, holes);
        if (shape.Sides.HasFlag(BoxSides.Top)) box._body.Append(top);
        box.AddShell();
        if (shape.Sides.HasFlag(BoxSides.Bottom)) box.AddBottom();
        box.AddHoleWalls(holes);
        return box._body;
    }

    /// <summary>The same key for all heights at one place.</summary>
    private static (long, long, long) PlanKey(Vector3 point) => OuterEdge.Quantize(point with { Y = 0f });

    private void AddShell()
    {
        int columns = _outline.Count;
        var grid = new Vector3[_profile.Length, columns];
        var directions = new Vector3[_profile.Length, columns];
        for (int column = 0; column < columns; column++)
        {
            (Vector3 place, Vector3 outward, _) = _outline[column];
            // Columns in a hole get no wall but still need a height, because the grid has to be
            // complete for the pictures and for counting corners.
            float top = _heights.GetValueOrDefault(PlanKey(place), _shape.VolumeFloorY);
            for (int row = 0; row < _profile.Length; row++)
            {
                // With SizeY 2 and a radius of 0.5, a top of 0 gives rows from 0 to -0.5 and then
                // from -1.5 to -2. A top of -1.8 puts all upper rows at -1.8, and the lower ones
                // go from there to -2, so no row rises above the one before it.
                float height = FindHeight(_profile[row], top);
                // The scale changes evenly from 1 at the upper side to its full value at -SizeY.
                // With SizeY 2, top 0 and a bottom scale of 1.5, a height of -1 is halfway and
                // gives 1.25. The lower limit prevents a division by zero where a pit reaches the
                // bottom.
                Vector2 scale = Vector2.Lerp(Vector2.One, _bottomScale, Numbers.Clamp01((top - height) / MathF.Max(0.0001f, _shape.SizeY + top)));
                grid[row, column] = Scale(place + outward * _profile[row].Offset, scale) with { Y = height };
                // This is the way along the outline: the outward direction turned by a quarter,
                // then stretched like the row.
                directions[row, column] = new Vector3(-outward.Z * scale.X, 0f, outward.X * scale.Y).ToDirection();
            }
        }

        // Pictures begin at the corner that lies at the object's place.
        int origin = _shape.AnchorShift != 0f ? _outline.FindIndex(static point => point.Chart == 2) : 0;
        Vector2[,] uvs = new ShellPictures(grid, directions, _outline, _shape.EdgeSegments).ShellGridUVs(_shape.Tiles, origin);
        int first = _body.Vertices.Count;
        for (int row = 0; row < _profile.Length; row++)
        {
            // Columns without walls get corners too, so that a corner's number is simply first +
            // row * columns + column.
            for (int column = 0; column < columns; column++) _body.Add(grid[row, column], uvs[row, column], UvBasis.FromScaledY);
        }

        // The outline ends at the place where it began, so no face is needed from the last column
        // back to the first.
        for (int column = 0; column + 1 < columns; column++)
        {
            if (!HasWall(column)) continue;
            for (int row = 0; row + 1 < _profile.Length; row++) AddFace(first + row * columns + column, row, column);
            if (IsCutOff(column, column - 1)) AddEnd(first + column, isLast: false);
            if (IsCutOff(column, column + 2)) AddEnd(first + column + 1, isLast: true);
        }
    }

    /// <summary>Whether there is one between a column and the next. Holes may reach the edge and leave none.</summary>
    private bool HasWall(int column)
    {
        OutlinePoint point = _outline[column];
        // Where two charts meet, each has a column at the same place, and a face between those
        // would have no area.
        return point.Chart == _outline[column + 1].Chart && _shape.Sides.HasFlag(FindSide(point.Outward)) && IsSolid(column) && IsSolid(column + 1);
    }

    private bool IsSolid(int column) => _heights.ContainsKey(PlanKey(_outline[column].Place));

    /// <summary>
    /// A change of chart is no cut, because the next chart goes on from the same place.
    /// </summary>
    private bool IsCutOff(int column, int beside) =>
        beside >= 0 && beside < _outline.Count && _outline[beside].Chart == _outline[column].Chart && !IsSolid(beside);

    /// <summary>Closes the shell where a hole cuts it off.</summary>
    /// <param name="corner">The uppermost corner of its last column.</param>
    private void AddEnd(int corner, bool isLast)
    {
        int first = _body.Vertices.Count;
        for (int row = 0; row < _profile.Length; row++)
        {
            int from = corner + row * _outline.Count;
            _body.Add(_body.Vertices[from], _body.UVs[from], UvBasis.FromScaledY);
        }

        // The fan starts at the uppermost corner. Its winding is swapped for the last column,
        // since the two ends of a stretch of wall face opposite ways.
        for (int i = first + 1; i + 1 < _body.Vertices.Count; i++) _body.Triangles.AddRange(isLast ? [first, i + 1, i] : [first, i, i + 1]);
    }

    /// <summary>Where a pit reaches the edge, the upper rim sinks with it and takes the lower one along.</summary>
    private float FindHeight(in EdgeProfileStep step, float top) => step.FromFloor
        ? MathF.Min(step.Distance - _shape.SizeY, top)
        : MathF.Max(top - step.Distance, MathF.Min(top, _shape.EdgeRadius - _shape.SizeY));

    private Vector3 Scale(Vector3 point, Vector2 scale)
    {
        // Leaving out the sums keeps unscaled points free of rounding.
        if (scale == Vector2.One) return point;
        return new Vector3(_centre.X + (point.X - _centre.X) * scale.X, point.Y, _centre.Z + (point.Z - _centre.Z) * scale.Y);
    }

    /// <summary>
    /// Corners a and b lie on the upper row, c and d below them on the way back. Around a corner of
    /// the block the first and last rows shrink to one place, as their offset is 0, and the quad
    /// becomes a triangle. Where a cut falls exactly on an existing line, both rows shrink and
    /// there is no face to add.
    /// </summary>
    private void AddFace(int corner, int row, int column)
    {
        OutlinePoint point = _outline[column];
        Vector2 normal = _profile[row].Normal + _profile[row + 1].Normal;
        Vector3 desired = point.Outward * normal.X + Vector3.UnitY * normal.Y;
        (int a, int b, int c, int d) = (corner, corner + 1, corner + _outline.Count + 1, corner + _outline.Count);
        bool isUpperPoint = IsPoint(a, b), isLowerPoint = IsPoint(c, d);
        if (isUpperPoint && isLowerPoint) return;
        if (isUpperPoint) _body.AddTriToward(a, c, d, desired);
        else if (isLowerPoint) _body.AddTriToward(a, b, c, desired);
        else _body.AddQuadToward(a, b, c, d, desired);
    }

    private bool IsPoint(int a, int b) => Vector3.DistanceSquared(_body.Vertices[a], _body.Vertices[b]) < 1e-10f;

    /// <summary>
    /// Round corners are divided between two sides at 45 degrees. With three segments between west
    /// and south, the columns at 0 and 30 degrees from west count as west, and the one at 60 as
    /// south.
    /// </summary>
    private static BoxSides FindSide(Vector3 outward)
    {
        if (MathF.Abs(outward.Z) >= MathF.Abs(outward.X)) return outward.Z >= 0f ? BoxSides.North : BoxSides.South;
        return outward.X >= 0f ? BoxSides.East : BoxSides.West;
    }

    /// <summary>
    /// The point's own height is dropped, so the bottom is flat even below pits.
    /// </summary>
    private Vector3 Lower(Vector3 point) => Scale(point, _bottomScale) with { Y = -_shape.SizeY };

    private void AddBottom()
    {
        int first = _body.Vertices.Count;
        for (int i = 0; i < _top.Vertices.Count; i++)
        {
            Vector3 from = _top.Vertices[i], to = Lower(from);
            _body.Add(to, _top.UVs[i] + _shape.Tiles.ShiftWith(to - from));
        }

        // The last two corners change places so that the triangles face down. As they are the
        // upper side's own triangles, its holes appear in the bottom as well.
        for (int i = 0; i + 2 < _top.Triangles.Count; i += 3)
            _body.Triangles.AddRange([first + _top.Triangles[i], first + _top.Triangles[i + 2], first + _top.Triangles[i + 1]]);
    }

    /// <summary>Holes end a little above the bottom.</summary>
    private void AddHoleWalls(HoleRim holes)
    {
        foreach (OuterEdge edge in OuterEdge.FindAll(_top))
        {
            (Vector3 from, Vector3 to) = (_top.Vertices[edge.From], _top.Vertices[edge.To]);
            // FindAll also returns the outer border of the upper side, which is left to the shell.
            if (!holes.IsVolumeHoleRimEdge(from, to)) continue;
            int first = _body.Add(from, _top.UVs[edge.From]);
            _body.Add(to, _top.UVs[edge.To]);
            // The lower corners repeat the picture coordinates of the upper ones, so the picture
            // doesn't change on the way down.
            _body.Add(Lower(to), _top.UVs[edge.To]);
            _body.Add(Lower(from), _top.UVs[edge.From]);
            // The wall runs along the shared edge against the order of the upper triangle, as
            // neighbours must if both are to face out of the block.
            _body.Triangles.AddRange([first, first + 2, first + 1, first, first + 3, first + 2]);
        }
    }
}
