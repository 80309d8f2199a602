using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Scatter;

public static partial class PerlinNoiseSampling
{
    /// <summary>How densely things stand at each place.</summary>
    public readonly struct Field
    {
        /// <summary>Stretches the noise, which seldom comes near 0 and 1.</summary>
        private const float NOISE_RANGE_EXPANSION = 1.5f;

        private const float MIN_TRANSITION_WIDTH = 0.0001f;

        private readonly Vector2 _offset;
        private readonly float _noiseScale;
        private readonly float _contrast;
        private readonly float _threshold;

        public Field(Options options)
        {
            _offset = GetNoiseOffset(options.Seed);
            _noiseScale = options.NoiseScale > 0f ? options.NoiseScale : Options.Default.NoiseScale;
            _contrast = Numbers.Clamp01(options.Contrast);
            _threshold = Numbers.Clamp01(options.Threshold);
        }

        /// <summary>From 0 for a clearing to 1 for the midst of a grove.</summary>
        public float Evaluate(Vector2 point)
        {
            Vector2 place = _offset + point / _noiseScale;
            float noise = Numbers.Clamp01((Noise.Perlin(place.X, place.Y) - 0.5f) * NOISE_RANGE_EXPANSION + 0.5f);
            return Numbers.Clamp01((noise - _threshold) / MathF.Max(1f - _contrast, MIN_TRANSITION_WIDTH) + 0.5f);
        }
    }
}
