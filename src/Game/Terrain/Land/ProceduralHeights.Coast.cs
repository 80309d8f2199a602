/*
 * Compares one island noise with a shore level at each corner: what lies above becomes land, what
 * lies below becomes sea floor with a negative height. Both sides are stretched to run from 0 at
 * the shore to 1, and GetIslandHeight and GetSeaDepth turn that share into metres. Both begin at 0
 * there, so land and sea meet without a step. No weathering follows, so these curves alone decide
 * how steep the coast is.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using static Korvalo.Game.Terrain.Land.HeightNoise;

namespace Korvalo.Game.Terrain.Land;

public static partial class ProceduralHeights
{
    /// <summary>
    /// Keeps divisors off 0, should the ranges for beach, cliff or shelf ever be widened.
    /// </summary>
    private const float LeastSpan = 0.001f;

    /// <summary>Islands with beaches, cliffs and hills, and the ground of the sea around them, which lies below 0.</summary>
    private static float[] ComputeCoastalArchipelagoHeights(HeightPlan plan)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        float size = (1f + 4.5f * Numbers.Clamp01(numbers.IslandSize)) * plan.Spread;
        // The level falls from 0.63 to 0.38 as IslandAmount goes from 0 to 1, so more of the noise
        // rises above it.
        float shore = 0.63f - 0.25f * Numbers.Clamp01(numbers.IslandAmount);
        var heights = new float[plan.Grid.Count];
        plan.Grid.Shape(heights, (place, _) =>
        {
            float above = GetIslandNoise(place / size, plan.Offset, numbers.CoastIrregularity) - shore;
            // Each side is divided by the room it has. With the shore at 0.5, noise of 0.75 is 0.5
            // inland and noise of 0.25 is 0.5 outwards.
            return above >= 0f
                ? GetIslandHeight(Numbers.Clamp01(above / (1f - shore)), place / size, plan)
                : -GetSeaDepth(Numbers.Clamp01(-above / shore), plan);
        });
        return heights;
    }

    private static float GetIslandNoise(Vector2 place, Vector2 offset, float irregularity)
    {
        Vector2 point = place + offset;
        point += 0.65f * irregularity * Warp(1.5f * point + offset + new Vector2(41.3f, 79.7f));
        // The weights add up to 1, so the sum keeps the range of the noise that the shore level is
        // set for. The finest part samples the place before warping, so irregularity does not bend
        // it.
        return 0.6f * FBm(point, 3, 0.55f)
            + 0.28f * FBm(2.7f * point + offset + new Vector2(13.1f, 53.9f), 2, 0.5f)
            + 0.12f * FBm(7.5f * place + offset + new Vector2(91.3f, 47.1f), 1, 0.5f);
    }

    /// <param name="inland">From 0 at the shore to 1.</param>
    private static float GetIslandHeight(float inland, Vector2 place, HeightPlan plan)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        float cliff = Numbers.Clamp01(numbers.CliffHeight);
        float beachEnd = 0.03f + 0.19f * Numbers.Clamp01(numbers.BeachWidth);
        // A higher cliff also gets less ground to climb on: at full CliffHeight it goes from 0.02
        // to 0.28 of the plan's height within 0.04 of the way inland.
        float rise = 0.3f - 0.26f * cliff;
        float beachHeight = 0.02f * plan.Height;
        if (inland < beachEnd) return inland / MathF.Max(beachEnd, LeastSpan) * beachHeight;

        float cliffTop = plan.Height * (0.04f + 0.24f * cliff);
        if (inland < beachEnd + rise)
        {
            return float.Lerp(beachHeight, cliffTop, Numbers.Clamp01(Smooth((inland - beachEnd) / MathF.Max(rise, LeastSpan))));
        }

        float peak = plan.Height * numbers.IslandHeight;
        float up = Numbers.Clamp01((inland - beachEnd - rise) / MathF.Max(1f - beachEnd - rise, LeastSpan));
        float roughness = FBm(3.5f * place + plan.Offset + new Vector2(33.7f, 61.3f), 4, 0.5f) - 0.5f;
        // Climbs fast behind the cliff and then levels off: halfway it has covered about 83
        // percent of the way from cliff top to peak, at the end about 97. Where the peak is lower
        // than the cliff top, the ground sinks inland instead.
        return cliffTop + (1f - MathF.Exp(-3.5f * up)) * (peak - cliffTop) + roughness * numbers.InlandRoughness * peak * 0.35f;
    }

    /// <param name="outwards">From 0 at the shore to 1.</param>
    private static float GetSeaDepth(float outwards, HeightPlan plan)
    {
        float shelfWidth = 0.06f + 0.44f * Numbers.Clamp01(plan.Parameters.ShelfWidth);
        float deepest = plan.Height * plan.Parameters.OceanDepth;
        float shelfDepth = 0.12f * deepest;
        // The square makes the sea floor leave the shore level. On a shelf 0.5 wide, a quarter of
        // the way out gives 0.25 of the shelf's depth, or 3 percent of the deepest; the slope
        // beyond starts from the shelf's full depth.
        if (outwards < shelfWidth) return MathF.Pow(outwards / shelfWidth, 2f) * shelfDepth;
        return float.Lerp(shelfDepth, deepest, Smooth((outwards - shelfWidth) / MathF.Max(1f - shelfWidth, LeastSpan)));
    }
}
