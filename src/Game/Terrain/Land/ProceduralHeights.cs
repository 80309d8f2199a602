/*
 * Picks the algorithm that the plan names and returns a new array with one height per grid corner.
 * The noise landscape here blends gentle hills with ridged mountains and fades both by a coarse
 * mask, which leaves the plains. Weather is the shared last step of several algorithms: it changes
 * the array it is given and hands the same one back, so heights must already be in metres.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using static Korvalo.Game.Terrain.Land.HeightNoise;

namespace Korvalo.Game.Terrain.Land;

/// <summary>The ways in which land rises by itself. The same plan gives the same land on every machine.</summary>
public static partial class ProceduralHeights
{
    /// <summary>In metres, for each corner.</summary>
    public static float[] ComputeTerrainProceduralHeights(HeightPlan plan)
    {
        // Switched off still means a full array, flat at 0, so callers need no special case.
        if (!plan.Parameters.Enabled) return new float[plan.Grid.Count];
        return plan.Parameters.AlgorithmType switch
        {
            TerrainAlgorithmType.HydraulicErosion => ComputeHydraulicErosionHeights(plan),
            TerrainAlgorithmType.CanyonMesa => ComputeCanyonMesaHeights(plan),
            TerrainAlgorithmType.TectonicPlates => ComputeTectonicPlateHeights(plan),
            TerrainAlgorithmType.DirectionalDunes => ComputeDirectionalDunesHeights(plan),
            TerrainAlgorithmType.CrateredTerrain => ComputeCrateredTerrainHeights(plan),
            TerrainAlgorithmType.CoastalArchipelago => ComputeCoastalArchipelagoHeights(plan),
            _ => ComputeProceduralNoiseHeights(plan),
        };
    }

    /// <summary>Hills here, mountains there, and plains between them.</summary>
    private static float[] ComputeProceduralNoiseHeights(HeightPlan plan)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        (float spread, Vector2 offset) = (plan.Spread, plan.Offset);
        float ruggedness = Numbers.Clamp01(numbers.Ruggedness);
        int octaves = Numbers.Round(2f + 5f * ruggedness);
        float persistence = 0.3f + 0.3f * ruggedness;
        // Used as an exponent on the mask: where that is 0.5, a Variety of 0 leaves 0.57 of the
        // height and 1 leaves only 0.03, so plains spread and mountains stand alone.
        float contrast = 0.8f + 4.2f * Numbers.Clamp01(numbers.Variety);
        float mountainousness = Numbers.Clamp01(numbers.Mountainousness);

        var heights = new float[plan.Grid.Count];
        plan.Grid.Shape(heights, (place, _) =>
        {
            Vector2 point = place / spread + offset;
            if (numbers.Organic > 0f) point += Warp(place / (1.5f * spread) + offset + new Vector2(13.7f, 7.3f)) * (numbers.Organic * 0.3f);
            float hills = FBm(point, octaves, persistence);
            // Draws hills towards the middle: 0.9 becomes 0.66 and 0.1 becomes 0.34.
            float gentle = 0.5f + (hills - 0.5f) * 0.4f;
            // Ridges multiply the hills rather than add to them, so they stand out on high ground
            // and hardly show in valleys. The clamp cuts off what would pass the full height.
            float mountain = Numbers.Clamp01(Smooth(hills) * (1f + 0.6f * RidgedFBm(point, octaves, persistence)));
            // Four times as coarse as the hills, so whole groups of them rise or fade together. It
            // must not go below 0, as a negative number to a broken power is NaN.
            float mask = MathF.Max(Simplex(place / (4f * spread) + 0.31f * offset) * 0.5f + 0.5f, 0f);
            return float.Lerp(gentle, mountain, mountainousness) * MathF.Pow(mask, contrast) * plan.Height;
        });
        return Weather(heights, plan, numbers.Erosion, mostRounds: 8f, steepest: 45f, gentler: 25f);
    }

    /// <summary>Lets slopes slide that are too steep to last.</summary>
    /// <param name="mostRounds">At full erosion.</param>
    /// <param name="steepest">In degrees: what lasts without erosion; <paramref name="gentler"/> less at full erosion.</param>
    private static float[] Weather(float[] heights, HeightPlan plan, float erosion, float mostRounds, float steepest, float gentler)
    {
        // Little erosion can round to no rounds: 8 times 0.05 is 0.4, and the land stays
        // untouched. Above 1 the rounds go on growing, while the slope limit stops at its
        // gentlest.
        int rounds = Numbers.Round(mostRounds * erosion);
        // With 45 and 25 degrees, an erosion of 0.5 lets slopes of up to 32.5 degrees stand.
        if (rounds > 0) HeightErosion.ThermalErode(heights, plan.Grid, steepest - gentler * Numbers.Clamp01(erosion), rounds);
        return heights;
    }
}
