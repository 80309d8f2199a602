using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Land;

/// <summary>
/// How land is cut into cells. All lists of its corners run row by row: a row lies across, the rows follow each other along the land.
/// </summary>
/// <param name="Width">Metres across.</param>
/// <param name="Length">Metres along.</param>
public readonly record struct LandGrid(int CellsAcross, int CellsAlong, float Width, float Length)
{
    public int Columns => CellsAcross + 1;

    public int Rows => CellsAlong + 1;

    public int Count => Columns * Rows;

    public float CellWidth => Width / CellsAcross;

    public float CellDepth => Length / CellsAlong;

    /// <summary>Cells as near to the wanted size as whole numbers allow.</summary>
    public static LandGrid Fit(float width, float length, float cellSize) => new(CountCells(width, cellSize), CountCells(length, cellSize), width, length);

    public static int CountCells(float size, float cellSize) => Math.Max(1, Numbers.Round(size / MathF.Max(0.01f, cellSize)));

    public int IndexOf(int column, int row) => row * Columns + column;

    /// <summary>Metres from the first corner.</summary>
    public Vector2 PlaceOf(int column, int row) => new(CellWidth * column, CellDepth * row);

    /// <summary>Gives every corner a new height from its place and the present one, many rows at once.</summary>
    public void Shape(float[] heights, Func<Vector2, float, float> change)
    {
        LandGrid grid = this;
        Parallel.For(0, Rows, row =>
        {
            for (int column = 0; column < grid.Columns; column++)
            {
                ref float height = ref heights[grid.IndexOf(column, row)];
                height = change(grid.PlaceOf(column, row), height);
            }
        });
    }
}
