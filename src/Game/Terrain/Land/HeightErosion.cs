/*
 * Wears a height map down in place, in two independent ways. ThermalErode works in rounds:
 * GetExcess finds how far each corner stands too high above its four neighbours, Slide notes the
 * moves, and they are applied together when the round ends. HydraulicErode lets separate drops run
 * over eight copies of the land and writes back their mean.
 */
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Wears land down.</summary>
public static class HeightErosion
{
    /// <summary>The land must not depend on how many cores a machine has.</summary>
    private const int RainThreads = 8;

    /// <summary>Lets what is too steep slide down to its neighbours.</summary>
    /// <param name="talus">In degrees: the steepest slope that lasts.</param>
    public static void ThermalErode(float[] heights, LandGrid grid, float talus, int iterations)
    {
        // The slope becomes the largest lasting height difference between neighbours: 45 degrees
        // over 2 metre cells allow 2 metres.
        float slope = MathF.Tan(talus * Rotations.ToRadians);
        (float across, float along) = (slope * grid.CellWidth, slope * grid.CellDepth);
        var changes = new float[heights.Length];
        for (int round = 0; round < iterations; round++)
        {
            // Moves are gathered here while the heights stay as they were, so the order in which
            // corners are visited favours no direction.
            Array.Clear(changes);
            for (int i = 0; i < heights.Length; i++)
            {
                int column = i % grid.Columns;
                float right = column < grid.CellsAcross ? GetExcess(heights, i, i + 1, across) : 0f;
                float left = column > 0 ? GetExcess(heights, i, i - 1, across) : 0f;
                float ahead = i + grid.Columns < heights.Length ? GetExcess(heights, i, i + grid.Columns, along) : 0f;
                float behind = i >= grid.Columns ? GetExcess(heights, i, i - grid.Columns, along) : 0f;
                float sum = right + left + ahead + behind;
                // Also keeps Slide from dividing by 0.
                if (sum <= 0f) continue;
                Slide(changes, i, i + 1, right, sum);
                Slide(changes, i, i - 1, left, sum);
                Slide(changes, i, i + grid.Columns, ahead, sum);
                Slide(changes, i, i - grid.Columns, behind, sum);
            }

            for (int i = 0; i < heights.Length; i++) heights[i] += changes[i];
        }
    }

    /// <summary>Lets it rain: each drop runs down, takes earth along and leaves it where it gets slow.</summary>
    /// <param name="iterations">How many drops fall.</param>
    public static void HydraulicErode(float[] heights, LandGrid grid, float erosionAmount, float valleyDepth, int iterations, float seed)
    {
        var rain = new Rain(grid, erosionAmount, valleyDepth);
        // The remainder is dropped: 100 drops give 12 for each copy, 96 in all.
        int drops = Math.Max(1, iterations / RainThreads);
        int firstSeed = Numbers.Round(seed * 1000f);
        var copies = new float[RainThreads][];
        Parallel.For(0, RainThreads, thread =>
        {
            copies[thread] = [.. heights];
            // Copy and random numbers depend on the index alone, so scheduling cannot change the
            // result. The rain itself is shared by all threads.
            var random = new RandomSource(thread * 7919 + firstSeed);
            for (int i = 0; i < drops; i++) rain.Drop(copies[thread], random);
        });

        for (int i = 0; i < heights.Length; i++)
        {
            float sum = 0f;
            foreach (float[] copy in copies) sum += copy[i];
            // What a single copy wore away counts for an eighth.
            heights[i] = sum / RainThreads;
        }
    }

    private static float GetExcess(float[] heights, int from, int to, float lasting) => MathF.Max(0f, heights[from] - heights[to] - lasting);

    private static void Slide(float[] changes, int from, int to, float excess, float sum)
    {
        // Beyond the grid's edge the excess is 0, so this return also keeps such an index from
        // being used.
        if (excess <= 0f) return;
        // Steeper sides get more, and together at most half the largest excess moves: excesses of
        // 2 and 1 move 0.67 and 0.17.
        float moved = excess * (excess * 0.5f) / sum;
        changes[from] -= moved;
        changes[to] += moved;
    }
}
