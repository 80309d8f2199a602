/*
 * Starts from smoothed noise between 0 and 1 for the plateaus, lets CutTerraces and then
 * CutCanyons change the same array in place, and brings it to metres only after that. The order
 * matters: both cuts count in shares of the full height, so they must run before the
 * multiplication by plan.Height. Weather comes last, because its slope limits are in degrees and
 * need real heights.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using static Korvalo.Game.Terrain.Land.HeightNoise;

namespace Korvalo.Game.Terrain.Land;

public static partial class ProceduralHeights
{
    /// <summary>Below it there is nothing to see of terraces or canyons.</summary>
    private const float LeastCut = 0.01f;

    /// <summary>Plateaus in steps, with canyons cut into them.</summary>
    private static float[] ComputeCanyonMesaHeights(HeightPlan plan)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        // A PlateauHeight of 0.5 changes nothing; 1 adds 0.3 and 0 takes 0.3 away, and the clamp
        // then flattens what passes 1 or 0 into level tops or floors.
        float lift = (numbers.PlateauHeight - 0.5f) * 0.6f;
        var heights = new float[plan.Grid.Count];
        plan.Grid.Shape(heights, (place, _) => Smooth(Numbers.Clamp01(FBm(4f * place / plan.Spread + plan.Offset, 3, 0.5f) + lift)));
        if (numbers.TerraceAmount > LeastCut) CutTerraces(heights, Numbers.Clamp01(numbers.TerraceAmount));
        if (numbers.CanyonDepth > LeastCut && numbers.CanyonDensity > LeastCut) CutCanyons(heights, plan);
        for (int i = 0; i < heights.Length; i++) heights[i] *= plan.Height;
        return Weather(heights, plan, numbers.CanyonErosion, mostRounds: 6f, steepest: 40f, gentler: 18f);
    }

    private static void CutTerraces(float[] heights, float amount)
    {
        // Two steps at the least, eight at an amount of 1. With an amount of 0.5 there are five: a
        // height of 0.5 has its step at 0.4 and goes half of the way, to 0.45. Rounding down means
        // that terraces only lower the land.
        float steps = Math.Max(2, Numbers.Round(2f + 6f * amount));
        foreach (ref float height in heights.AsSpan()) height += (MathF.Floor(steps * height) / steps - height) * amount;
    }

    private static void CutCanyons(float[] heights, HeightPlan plan)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        float threshold = 0.15f + 0.4f * Numbers.Clamp01(numbers.CanyonDensity);
        float softness = MathF.Max(0.04f, 0.35f * threshold);
        float width = plan.Spread * (4f - 2.5f * Numbers.Clamp01(numbers.CanyonWidth));
        Vector2 offset = plan.Offset + new Vector2(53.7f, 91.3f);
        plan.Grid.Shape(heights, (place, height) =>
        {
            Vector2 point = place / width + offset;
            // The two samples lie apart, so that the sideways and lengthwise shifts differ and the
            // pattern bends instead of sliding along one diagonal.
            point += 0.5f * new Vector2(Simplex(point + new Vector2(31.7f, 17.3f)), Simplex(point + new Vector2(91.3f, 47.1f)));
            float bank = Smooth(Numbers.Clamp01(FBm(point, 2, 0.5f)));
            float depth = 1f - float.Lerp(threshold - softness, threshold + softness, bank);
            return MathF.Max(0f, height - depth * numbers.CanyonDepth);
        });
    }
}
