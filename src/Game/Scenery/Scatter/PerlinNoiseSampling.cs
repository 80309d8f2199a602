using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>Fills a rectangle with points in groves with clearings between them. They keep their distance from each other.</summary>
public static partial class PerlinNoiseSampling
{
    public const int DEFAULT_ATTEMPTS_PER_POINT = 15;

    private const int MAX_ATTEMPTS = 300000;

    private const int ATTEMPTS_PER_STEP = 50;

    /// <summary>Far from the origin, where the noise of neighbouring seeds has nothing in common.</summary>
    private const float NOISE_ORIGIN = 1000f;

    private const float SEED_SPREAD = 10000f;

    /// <summary>The room that each point takes where they stand as closely as possible, in squared distances.</summary>
    internal const float PACKING_AREA_FACTOR = 0.866f;

    /// <summary>The points come from the shared random source, the groves from the seed.</summary>
    public static List<Vector2> Sampling(Vector2 bottomLeft, Vector2 topRight, float minimumDistance, Options options)
    {
        var points = new List<Vector2>();
        foreach (bool _ in Sample(points, bottomLeft, topRight, minimumDistance, options)) { }
        return points;
    }

    /// <summary>The same in small steps. The points are there after the last one.</summary>
    internal static IEnumerable<bool> Sample(List<Vector2> points, Vector2 bottomLeft, Vector2 topRight, float minimumDistance, Options options)
    {
        Vector2 size = topRight - bottomLeft;
        if (!(size.X > 0f && size.Y > 0f)) yield break;
        if (!(minimumDistance > 0f))
        {
            D.LogError($"{nameof(PerlinNoiseSampling)}: minimumDistance must be positive");
            yield break;
        }

        if (PointGrid.Create(new Vector3(bottomLeft, 0f), new Vector3(topRight, 0f), minimumDistance) is not { } grid)
        {
            D.LogError($"{nameof(PerlinNoiseSampling)}: area is too large for a minimum distance of {minimumDistance:0.###}. "
                + "Raise the minimum distance or shrink the scatter volume.");
            yield break;
        }

        var field = new Field(options);
        RandomSource random = RandomSource.Shared;
        int perPoint = options.AttemptsPerPoint > 0 ? options.AttemptsPerPoint : DEFAULT_ATTEMPTS_PER_POINT;
        float most = MathF.Max(1f, MathF.Ceiling(size.X * size.Y / (minimumDistance * minimumDistance * PACKING_AREA_FACTOR)));
        for (int left = (int)MathF.Min(perPoint * most, MAX_ATTEMPTS); left > 0; left--)
        {
            Vector3 point = grid.Draw(random);
            if (random.Fraction() <= field.Evaluate(point.AsVector2())) grid.Add(point);
            if (left % ATTEMPTS_PER_STEP == 0) yield return true;
        }

        points.AddRange(grid.Points.Select(static point => point.AsVector2()));
    }

    private static Vector2 GetNoiseOffset(int seed)
    {
        var random = new RandomSource(seed);
        float x = random.Fraction();
        return new Vector2(NOISE_ORIGIN) + new Vector2(x, random.Fraction()) * SEED_SPREAD;
    }

    /// <param name="NoiseScale">The size of groves, in metres.</param>
    /// <param name="Contrast">From 0 for groves that thin out slowly to 1 for those with a sharp edge.</param>
    /// <param name="Threshold">From 0 for hardly any clearings to 1 for hardly any groves.</param>
    public readonly record struct Options(float NoiseScale, float Contrast, float Threshold, int Seed, int AttemptsPerPoint = DEFAULT_ATTEMPTS_PER_POINT)
    {
        public static readonly Options Default = new(10f, 0.5f, 0.5f, 0);
    }
}
