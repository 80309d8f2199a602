/*
 * Lays down low, rolling ground and stamps craters into it one after another. Each stamp works on
 * what earlier ones left, so the loop's order is the order in which craters overlap. One random
 * source seeded from the plan supplies all draws, so one more or one fewer draw per crater changes
 * every later crater.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using static Korvalo.Game.Terrain.Land.HeightNoise;

namespace Korvalo.Game.Terrain.Land;

public static partial class ProceduralHeights
{
    /// <summary>A plain with craters of all sizes and ages, the later ones over the earlier ones.</summary>
    private static float[] ComputeCrateredTerrainHeights(HeightPlan plan)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        var heights = new float[plan.Grid.Count];
        plan.Grid.Shape(heights, (place, _) => FBm(place / (0.4f * plan.Spread) + plan.Offset, 3, 0.5f) * plan.Height * 0.04f);

        float smallest = plan.Spread * (0.08f + 0.92f * Numbers.Clamp01(numbers.CraterMinSize));
        // At least 1.5 times the smallest, even where the settings cross, so the ratio used for
        // the radius stays above 1.
        float largest = MathF.Max(plan.Spread * (0.25f + 4.75f * Numbers.Clamp01(numbers.CraterMaxSize)), 1.5f * smallest);
        // Squared for fine control at the low end: an amount of 0.5 gives 104 craters, 1 gives
        // 400.
        int count = Math.Max(1, Numbers.Round(5f + 395f * MathF.Min(1f, numbers.CraterAmount * numbers.CraterAmount)));
        var random = new RandomSource(Numbers.Round(1000f * plan.Seed + 7777f));
        for (int i = 0; i < count; i++)
        {
            float draw = random.Fraction();
            // Squaring the draw favours small craters: with a ratio of 16, a draw of 0.5 gives
            // only twice the smallest radius.
            float radius = smallest * MathF.Pow(largest / smallest, draw * draw);
            // Centres may lie up to one radius outside the land, so that craters are also cut off
            // by its edges.
            Vector2 room = new Vector2(plan.Grid.Width, plan.Grid.Length) + new Vector2(2f * radius);
            Vector2 centre = new Vector2(random.Fraction(), random.Fraction()) * room - new Vector2(radius);
            float age = Numbers.Clamp01(0.3f + numbers.AgeVariation * (2f * random.Fraction() - 1f));
            Vector2 noise = new Vector2(17.31f, 31.73f) * i + new Vector2(5.73f, 9.31f) * (plan.Seed % 1000f);
            new Crater(plan, centre, radius, age, smallest, noise).Stamp(heights, plan.Grid);
        }

        return Weather(heights, plan, numbers.CraterErosion, mostRounds: 8f, steepest: 40f, gentler: 20f);
    }
}
