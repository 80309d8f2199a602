using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Finds valleys and ridges, for painting them.</summary>
public static class Hollows
{
    /// <summary>For each corner from 0 to 1, how far it lies below the land around it, or above it for ridges.</summary>
    /// <param name="vertices">Straight land, not yet laid along a path.</param>
    /// <param name="scale">In metres: how far around is looked.</param>
    /// <param name="depth">In metres: what counts fully.</param>
    public static float[] ComputeTerrainCurvatureMap(Vector3[] vertices, LandGrid grid, float scale, float depth, bool isRidge)
    {
        double[] sums = SumUp(vertices, grid);
        int reach = (int)Math.Clamp(MathF.Round(scale / MathF.Max(grid.CellWidth, grid.CellDepth)), 1f, Math.Max(grid.Columns, grid.Rows));
        var map = new float[vertices.Length];
        Parallel.For(0, grid.Rows, row =>
        {
            (int top, int bottom) = (Math.Max(0, row - reach), Math.Min(grid.CellsAlong, row + reach) + 1);
            for (int column = 0; column < grid.Columns; column++)
            {
                (int left, int right) = (Math.Max(0, column - reach), Math.Min(grid.CellsAcross, column + reach) + 1);
                int width = grid.Columns + 1;
                double whole = sums[bottom * width + right] - sums[bottom * width + left] - sums[top * width + right] + sums[top * width + left];
                float height = vertices[grid.IndexOf(column, row)].Y;
                float mean = (float)((whole - height) / ((bottom - top) * (right - left) - 1));
                map[grid.IndexOf(column, row)] = Numbers.Clamp01((isRidge ? height - mean : mean - height) / MathF.Max(depth, 0.01f));
            }
        });
        return map;
    }

    /// <summary>Lets each value spread to its surroundings.</summary>
    /// <param name="spread">In metres.</param>
    public static void ApplyTerrainCurvatureDilation(float[] map, LandGrid grid, float spread)
    {
        int across = (int)Math.Clamp(MathF.Round(spread / grid.CellWidth), 0f, grid.CellsAcross);
        int along = (int)Math.Clamp(MathF.Round(spread / grid.CellDepth), 0f, grid.CellsAlong);
        if (across > 0) Spread(map, grid.Rows, grid.Columns, grid.Columns, 1, across);
        if (along > 0) Spread(map, grid.Columns, grid.Rows, 1, grid.Columns, along);
    }

    /// <summary>For each corner the sum of all heights in the rows and columns before it.</summary>
    private static double[] SumUp(Vector3[] vertices, LandGrid grid)
    {
        int width = grid.Columns + 1;
        var sums = new double[width * (grid.Rows + 1)];
        for (int row = 0; row < grid.Rows; row++)
        {
            double line = 0d;
            for (int column = 0; column < grid.Columns; column++)
            {
                line += vertices[grid.IndexOf(column, row)].Y;
                sums[(row + 1) * width + column + 1] = sums[row * width + column + 1] + line;
            }
        }

        return sums;
    }

    /// <summary>Within each line, every place gets the largest value within reach.</summary>
    private static void Spread(float[] map, int lines, int length, int lineStep, int step, int reach) => Parallel.For(0, lines, line =>
    {
        var old = new float[length];
        for (int i = 0; i < length; i++) old[i] = map[line * lineStep + i * step];
        for (int i = 0; i < length; i++)
        {
            int from = Math.Max(0, i - reach);
            ReadOnlySpan<float> near = old.AsSpan(from, Math.Min(length, i + reach + 1) - from);
            float largest = 0f;
            foreach (float value in near) largest = MathF.Max(largest, value);
            map[line * lineStep + i * step] = largest;
        }
    });
}
