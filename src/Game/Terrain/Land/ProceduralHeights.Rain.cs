/*
 * Makes smoothed noise hills in metres and then lets HydraulicErode wash them out in place, with
 * the plan's seed deciding the rain.
 */
using Korvalo.Engine.Maths;
using static Korvalo.Game.Terrain.Land.HeightNoise;

namespace Korvalo.Game.Terrain.Land;

public static partial class ProceduralHeights
{
    /// <summary>Hills with valleys that rain has washed out.</summary>
    private static float[] ComputeHydraulicErosionHeights(HeightPlan plan)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        float scale = Numbers.Clamp01(numbers.ErosionScale);
        float width = (0.4f + 2.1f * scale) * plan.Spread;
        // From three octaves to six: hills grow wider with the scale, and the added octaves keep
        // fine detail in them.
        int octaves = Numbers.Round(3f + 3f * scale);
        var heights = new float[plan.Grid.Count];
        plan.Grid.Shape(heights, (place, _) => Smooth(FBm(place / width + plan.Offset, octaves, 0.5f)) * plan.Height);
        HeightErosion.HydraulicErode(heights, plan.Grid, numbers.ErosionAmount, numbers.ValleyDepth, numbers.Iterations, plan.Seed);
        return heights;
    }
}
