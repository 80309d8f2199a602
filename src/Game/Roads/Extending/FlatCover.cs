/*
 * Answers whether a point lies on any of a set of flat triangles, which EndWalls asks to see if a
 * wall has a counterpart at the other end. The constructor enters each triangle in the grid cells
 * that its box touches, and Contains tests only the cell of the point.
 */
using System.Numerics;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Triangles in a plane that points are looked up in. They lie in a grid, so that each point meets only those near it.</summary>
internal sealed class FlatCover
{
    private const int MostColumns = 256;

    private readonly List<(Vector2 A, Vector2 B, Vector2 C)> _triangles;
    /// <summary>
    /// Row by row; a cell stays null until a triangle is entered.
    /// </summary>
    private readonly List<int>[] _cells;
    private readonly int _columns;
    private readonly Vector2 _low;
    private readonly Vector2 _cellSize;

    /// <summary>
    /// The list must be complete by now, as triangles added later would be missing from the grid.
    /// </summary>
    public FlatCover(List<(Vector2 A, Vector2 B, Vector2 C)> triangles)
    {
        _triangles = triangles;
        // Makes about as many cells as triangles: 100 of them give 10 by 10.
        _columns = Math.Clamp((int)MathF.Sqrt(triangles.Count), 1, MostColumns);
        _cells = new List<int>[_columns * _columns];
        Vector2 high = new(float.NegativeInfinity);
        _low = new Vector2(float.PositiveInfinity);
        foreach ((Vector2 a, Vector2 b, Vector2 c) in triangles)
        {
            _low = Vector2.Min(_low, Vector2.Min(a, Vector2.Min(b, c)));
            high = Vector2.Max(high, Vector2.Max(a, Vector2.Max(b, c)));
        }

        // The lower limit avoids dividing by zero where all corners share a coordinate.
        _cellSize = Vector2.Max((high - _low) / _columns, new Vector2(1e-6f));
        for (int i = 0; i < triangles.Count; i++) Register(i);
    }

    /// <summary>Edges count as inside.</summary>
    public bool Contains(Vector2 point)
    {
        if (_triangles.Count == 0) return false;
        (int column, int row) = FindCell(point);
        foreach (int triangle in _cells[row * _columns + column] ?? [])
        {
            (Vector2 a, Vector2 b, Vector2 c) = _triangles[triangle];
            float size = FlatMap.Cross2(b - a, c - a);
            if (MathF.Abs(size) <= 1e-12f) continue;
            // Shares of the corners, which add up to 1. Dividing by the signed size makes them
            // independent of the triangle's direction.
            float first = FlatMap.Cross2(b - point, c - point) / size;
            float second = FlatMap.Cross2(c - point, a - point) / size;
            if (first >= -0.0001f && second >= -0.0001f && 1f - first - second >= -0.0001f) return true;
        }

        return false;
    }

    /// <summary>A little wider than it is, since points just beside it count as inside.</summary>
    private void Register(int triangle)
    {
        (Vector2 a, Vector2 b, Vector2 c) = _triangles[triangle];
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
        // Wider than the slack in Contains, so a point accepted just outside an edge still finds
        // the triangle in its cell.
        Vector2 margin = (high - low) * 0.001f;
        (int firstColumn, int firstRow) = FindCell(low - margin);
        (int lastColumn, int lastRow) = FindCell(high + margin);
        for (int row = firstRow; row <= lastRow; row++)
        {
            for (int column = firstColumn; column <= lastColumn; column++) (_cells[row * _columns + column] ??= []).Add(triangle);
        }
    }

    /// <summary>
    /// Clamping puts points on the upper border into the last cell, and those outside into the
    /// nearest one, where the exact test turns them down.
    /// </summary>
    private (int Column, int Row) FindCell(Vector2 point)
    {
        Vector2 cell = Vector2.Clamp((point - _low) / _cellSize, Vector2.Zero, new Vector2(_columns - 1));
        return ((int)cell.X, (int)cell.Y);
    }
}
