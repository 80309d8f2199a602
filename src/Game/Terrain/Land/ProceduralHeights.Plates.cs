/*
 * Scatters plates with a centre, a drift and a base height, and gives each place to the nearest
 * centre. The drifts of that plate and the second nearest tell whether they close in or part,
 * which raises mountains or sinks rifts that fade away from their border. GetPlateHeight works in
 * shares of the full height; its caller adds detail, clamps and scales to metres before Weather
 * runs. Plates come from a source seeded by the plan, so the order of draws in PlacePlates is part
 * of the result.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using static Korvalo.Game.Terrain.Land.HeightNoise;

namespace Korvalo.Game.Terrain.Land;

public static partial class ProceduralHeights
{
    private const int FewestPlates = 3;

    /// <summary>Plates that drift: mountains where they meet, rifts where they part.</summary>
    private static float[] ComputeTectonicPlateHeights(HeightPlan plan)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        Plate[] plates = PlacePlates(plan);
        float meanSize = (plan.Grid.Width + plan.Grid.Length) * 0.5f / plates.Length;
        // The logarithm of 2 makes this a halving distance: the effect halves whenever the gap
        // between the two distances grows by a quarter of the mean size at MountainWidth 0, or by
        // twice that size at 1.
        float decay = MathF.Log(2f) * (4f - 3.5f * Numbers.Clamp01(numbers.MountainWidth)) / MathF.Max(1f, meanSize);
        var heights = new float[plan.Grid.Count];
        plan.Grid.Shape(heights, (place, _) =>
        {
            float height = Numbers.Clamp01(GetPlateHeight(place, plates, decay, numbers));
            float detail = (FBm(place / plan.Spread + plan.Offset, 4, 0.5f) - 0.5f) * 0.12f * numbers.TectonicActivity;
            return Numbers.Clamp01(height + detail) * plan.Height;
        });
        return Weather(heights, plan, numbers.TectonicErosion, mostRounds: 8f, steepest: 45f, gentler: 20f);
    }

    private static Plate[] PlacePlates(HeightPlan plan)
    {
        var random = new RandomSource(Numbers.Round(1000f * plan.Seed + 9999f));
        // Never fewer than three, even for a count of 0 or less, so GetPlateHeight finds both a
        // nearest and a second plate.
        var plates = new Plate[Math.Max(FewestPlates, plan.Parameters.PlateCount)];
        for (int i = 0; i < plates.Length; i++)
        {
            Vector2 centre = new Vector2(random.Fraction(), random.Fraction()) * new Vector2(plan.Grid.Width, plan.Grid.Length);
            (float sine, float cosine) = MathF.SinCos(random.Fraction() * MathF.Tau);
            plates[i] = new Plate(centre, new Vector2(cosine, sine), random.Fraction());
        }

        return plates;
    }

    private static float GetPlateHeight(Vector2 place, Plate[] plates, float decay, TerrainNoiseParameters numbers)
    {
        (Plate own, Plate next) = (default, default);
        (float nearest, float second) = (float.MaxValue, float.MaxValue);
        foreach (Plate plate in plates)
        {
            float distance = Vector2.Distance(place, plate.Centre);
            // The right side is read before anything is assigned, so the former nearest plate
            // moves to second place before it is replaced.
            if (distance < nearest) (next, second, own, nearest) = (own, nearest, plate, distance);
            else if (distance < second) (next, second) = (plate, distance);
        }

        Vector2 apart = next.Centre - own.Centre;
        // Centres that coincide have no direction, and normalizing a zero vector would give NaN.
        // Left as it is, it makes push and flight next to nothing.
        if (apart.Length() >= 1e-6f) apart = Vector2.Normalize(apart);
        (float push, float flight) = (Vector2.Dot(apart, own.Drift), Vector2.Dot(apart, next.Drift));
        // Positive push means that the own plate moves towards the other; negative flight means
        // that the other comes closer. Head on, both count 1 and the half makes it 1. Swapping the
        // plates gives the same result, so mountains match on both sides of a border.
        float convergence = (MathF.Max(push, 0f) - MathF.Min(flight, 0f)) / 2f;
        float divergence = (MathF.Max(-push, 0f) + MathF.Max(flight, 0f)) / 2f;
        // On the border both distances are equal, so the exponent is 0 and the activity counts in
        // full.
        float strength = MathF.Exp(-(second - nearest) * decay) * numbers.TectonicActivity;
        return float.Lerp(0.15f, 0.35f, own.Height)
            + strength * (Numbers.Clamp01(convergence) * numbers.MountainHeight - 0.35f * Numbers.Clamp01(divergence));
    }

    /// <param name="Drift">The way it moves, of length 1.</param>
    /// <param name="Height">From 0 to 1.</param>
    private readonly record struct Plate(Vector2 Centre, Vector2 Drift, float Height);
}
