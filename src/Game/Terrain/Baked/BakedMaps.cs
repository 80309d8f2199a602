using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Baked;

/// <summary>Brings maps to the size that land is built with.</summary>
public static class BakedMaps
{
    /// <summary>How many places along each side its paint is kept for.</summary>
    private const int PaintSize = 100;

    /// <param name="height">From 0 to 1, by row and column of the picture.</param>
    /// <param name="size">Rows and columns of the picture.</param>
    /// <param name="rows">How many are wanted.</param>
    public static Serializable2dArray[] ResizeHeightMap(Func<int, int, float> height, (int Rows, int Columns) size, int rows, int columns)
    {
        var map = new Serializable2dArray[rows];
        for (int row = 0; row < rows; row++)
        {
            float z = row / (rows - 1f);
            map[row] = new Serializable2dArray([.. Enumerable.Range(0, columns).Select(column => MathF.Round(Read(height, size, z, column / (columns - 1f)), 5))]);
        }

        return map;
    }

    /// <param name="weight">From 0 to 1, by row and column of the picture, and by layer.</param>
    public static Serializable3dArray[] ResizeAlphaMap(Func<int, int, int, float> weight, (int Rows, int Columns) size, int layers) =>
    [
        .. Enumerable.Range(0, PaintSize).Select(x => new Serializable3dArray(
        [
            .. Enumerable.Range(0, PaintSize).Select(z => new Serializable2dArray(
            [
                .. Enumerable.Range(0, layers).Select(layer =>
                    MathF.Round(Read((row, column) => weight(row, column, layer), size, z / (float)PaintSize, x / (float)PaintSize), 2)),
            ])),
        ])),
    ];

    /// <summary>A place between four of the picture, both from 0 to 1.</summary>
    private static float Read(Func<int, int, float> value, (int Rows, int Columns) size, float z, float x)
    {
        (z, x) = (z * (size.Rows - 1), x * (size.Columns - 1));
        (int row, int column) = ((int)z, (int)x);
        float At(int of) => float.Lerp(value(of, column), value(of, Math.Min(column + 1, size.Columns - 1)), x - column);
        return Numbers.Clamp01(float.Lerp(At(row), At(Math.Min(row + 1, size.Rows - 1)), z - row));
    }
}
