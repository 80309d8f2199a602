using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Lays pictures around the shell of a block with round edges: onwards along its outline, and down from its upper side.</summary>
/// <param name="grid">The shell's points, row by row from the top; its columns are those of the outline.</param>
/// <param name="directions">The way along the outline at each of them.</param>
/// <param name="wallRow">The upper end of the upright wall, where pictures have their true size.</param>
internal sealed class ShellPictures(Vector3[,] grid, Vector3[,] directions, List<OutlinePoint> outline, int wallRow)
{
    /// <param name="originColumn">Where pictures begin.</param>
    public Vector2[,] ShellGridUVs(in SurfaceTiles tiles, int originColumn)
    {
        float[] lengths = MeasureWall(originColumn);
        var uvs = new Vector2[grid.GetLength(0), outline.Count];
        for (int row = 0; row < grid.GetLength(0); row++)
        {
            int first = 0;
            float around = 0f;
            for (int column = 0; column < outline.Count; column++)
            {
                bool isNew = column == 0 || outline[column].Chart != outline[column - 1].Chart;
                if (isNew) (first, around) = (column, lengths[column]);
                else if (outline[column].IsCorner) around += MeasureCornerStep(row, column);
                float place = outline[column].IsCorner ? around : MeasureSide(row, column, first, lengths[first]);
                float down = row == 0 ? 0f : uvs[row - 1, column].Y + MeasureDrop(row, column) / tiles.Depth;
                uvs[row, column] = tiles.InColumn(new Vector2(place / tiles.Width, 0f)) with { Y = down };
            }
        }

        return uvs;
    }

    /// <summary>How far each column is from the origin along the upper end of the wall.</summary>
    private float[] MeasureWall(int originColumn)
    {
        var lengths = new float[outline.Count];
        for (int i = 1; i < lengths.Length; i++) lengths[i] = lengths[i - 1] + Vector3.Distance(grid[wallRow, i - 1], grid[wallRow, i]);
        float origin = lengths[originColumn];
        for (int i = 0; i < lengths.Length; i++) lengths[i] -= origin;
        return lengths;
    }

    /// <summary>Corners keep the width that they have at the nearest end of the wall, or pictures would shrink to a point.</summary>
    private float MeasureCornerStep(int row, int column)
    {
        int reference = Math.Clamp(row, wallRow, wallRow + 1);
        return Vector3.Distance(grid[reference, column - 1], grid[reference, column]);
    }

    /// <summary>Along a side pictures are thrown on it straight from outside.</summary>
    private float MeasureSide(int row, int column, int first, float length)
    {
        Vector3 way = directions[wallRow, first];
        return length + Vector3.Dot(way, grid[row, column] - grid[wallRow, first]);
    }

    /// <summary>The length of the way from the row above, without what of it runs along the outline.</summary>
    private float MeasureDrop(int row, int column)
    {
        Vector3 way = (directions[row - 1, column] + directions[row, column]).ToDirection();
        Vector3 drop = grid[row, column] - grid[row - 1, column];
        return (drop - way * Vector3.Dot(drop, way)).Length();
    }
}
