using System.Numerics;
using System.Runtime.InteropServices;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Cuts the curves of an outline into lines, as few as pixels of a certain size allow, and sorts these into <see cref="OutlineCells"/>.</summary>
internal sealed class CellBuilder
{
    private const float PixelsInCell = 3f;
    private const int MostCells = 64;

    /// <summary>How far a line may stray from its curve, in pixels.</summary>
    private const float Tolerance = 0.04f;

    private readonly List<OutlineCurve> _lines = [];
    private readonly Vector2 _cell;
    private readonly int _columns;
    private readonly int _rows;

    /// <summary>How far a pixel in a cell, or just outside the outline, can reach beyond the cell.</summary>
    private readonly float _margin;

    private readonly List<Vector4> _numbers;

    /// <summary>The lines in a row of cells, from right to left, and how many of them lie to the right of the present cell.</summary>
    private readonly List<OutlineCurve> _row = [];
    private int _passed;
    private float _low;
    private float _high;

    /// <summary>
    /// Lines to the right of a cell matter only by their height: at these heights, from below, it changes how often the area
    /// begins or ends there.
    /// </summary>
    private readonly List<(float Height, int Way)> _changes = [];

    /// <param name="size">Of the outline.</param>
    /// <param name="pixel">The largest that a pixel may be, in the outline's units.</param>
    public CellBuilder(List<OutlineCurve> curves, Vector2 size, float pixel)
    {
        foreach (OutlineCurve curve in curves) Flatten(curve, Tolerance * pixel);
        _columns = CountCells(size.X, pixel);
        _rows = CountCells(size.Y, pixel);
        _cell = size / new Vector2(_columns, _rows);
        _margin = 1.25f * pixel;
        _numbers = [.. new Vector4[_columns * _rows]];
    }

    public OutlineCells Build()
    {
        for (int y = 0; y < _rows; y++)
        {
            FindRow(y);
            for (int x = _columns - 1; x >= 0; x--) _numbers[y * _columns + x] = FillCell(x * _cell.X - _margin, (x + 1) * _cell.X + _margin);
        }

        return new OutlineCells(OutlineBook.Add(CollectionsMarshal.AsSpan(_numbers)), _columns, _rows, _cell);
    }

    private static int CountCells(float size, float pixel) => Math.Clamp((int)(size / (pixel * PixelsInCell)), 1, MostCells);

    private void Flatten(in OutlineCurve curve, float tolerance)
    {
        int steps = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt((curve.Start - 2f * curve.Pull + curve.End).Length() / (4f * tolerance))));
        Vector2 from = curve.Start;
        for (int i = 1; i <= steps; i++)
        {
            Vector2 to = i == steps ? curve.End : curve.At(i / (float)steps);
            if (to.Y > from.Y) _lines.Add(OutlineCurve.Line(from, to, curve.Way));
            from = to;
        }
    }

    private void FindRow(int y)
    {
        _low = y * _cell.Y - _margin;
        _high = (y + 1) * _cell.Y + _margin;
        _row.Clear();
        _changes.Clear();
        _passed = 0;
        foreach (OutlineCurve line in _lines)
        {
            if (line.End.Y > _low && line.Start.Y < _high) _row.Add(line.Between(_low, _high));
        }

        _row.Sort(static (a, b) => b.Left.CompareTo(a.Left));
    }

    /// <returns>Where the cell's lines begin and end, and what those to the right of it amount to over most of its height.</returns>
    private Vector4 FillCell(float left, float right)
    {
        for (; _passed < _row.Count && _row[_passed].Left > right; _passed++)
        {
            Change(_row[_passed].Start.Y, _row[_passed].Way);
            Change(_row[_passed].End.Y, -_row[_passed].Way);
        }

        int first = _numbers.Count;
        for (int i = _passed; i < _row.Count; i++)
        {
            if (_row[i].Right >= left) Write(_row[i]);
        }

        int usual = FindUsual();
        WriteUnusual(right, usual);
        return new Vector4(first, _numbers.Count, usual, 0f);
    }

    /// <summary>Where one line ends and the next goes on, nothing changes.</summary>
    private void Change(float height, int way)
    {
        int place = 0;
        while (place < _changes.Count && _changes[place].Height < height) place++;
        if (place == _changes.Count || _changes[place].Height > height) _changes.Insert(place, (height, way));
        else if (_changes[place].Way + way == 0) _changes.RemoveAt(place);
        else _changes[place] = (height, _changes[place].Way + way);
    }

    private int FindUsual()
    {
        int usual = 0, around = 0;
        float longest = 0f, from = _low;
        foreach ((float height, int way) in _changes)
        {
            if (height - from > longest) (longest, usual) = (height - from, around);
            (from, around) = (height, around + way);
        }

        return _high - from > longest ? around : usual;
    }

    /// <summary>Upright lines beside the cell make up for the heights where it is something else.</summary>
    private void WriteUnusual(float x, int usual)
    {
        int around = 0;
        float from = _low;
        foreach ((float height, int way) in _changes)
        {
            WriteLine(x, from, height, around - usual);
            (from, around) = (height, around + way);
        }

        WriteLine(x, from, _high, around - usual);
    }

    private void WriteLine(float x, float low, float high, int way)
    {
        if (way != 0 && high > low) Write(OutlineCurve.Line(new Vector2(x, low), new Vector2(x, high), way));
    }

    /// <summary>From where to which height, and how it leans. Those that run down count against the area.</summary>
    private void Write(in OutlineCurve line)
    {
        float lean = (line.End.X - line.Start.X) / (line.End.Y - line.Start.Y);
        (Vector2 from, Vector2 to) = line.Way > 0 ? (line.Start, line.End) : (line.End, line.Start);
        _numbers.Add(new Vector4(from, to.Y, lean));
    }
}
