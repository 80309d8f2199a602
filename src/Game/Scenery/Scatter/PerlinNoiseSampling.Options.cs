namespace Korvalo.Game.Scenery.Scatter;

public static partial class PerlinNoiseSampling
{
    /// <param name="NoiseScale">The size of groves, in metres.</param>
    /// <param name="Contrast">From 0 for groves that thin out slowly to 1 for those with a sharp edge.</param>
    /// <param name="Threshold">From 0 for hardly any clearings to 1 for hardly any groves.</param>
    public readonly record struct Options(float NoiseScale, float Contrast, float Threshold, int Seed, int AttemptsPerPoint = DEFAULT_ATTEMPTS_PER_POINT)
    {
        public static readonly Options Default = new(10f, 0.5f, 0.5f, 0);
    }
}
