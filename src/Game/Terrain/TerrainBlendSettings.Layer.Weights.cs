/*
 * Turns one layer's settings and the measurements of a place into a paint weight. Evaluate takes a
 * base weight from height, slope or curvature and, for Scatter, multiplies it by a share found
 * from SmoothNoise, which blends values of Hash2D. ToSafe passes the numbers through limits on a
 * copy, so the layer itself keeps what was set.
 */
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Terrain;

public sealed partial class TerrainBlendSettings
{
    public sealed partial class Layer
    {
        /// <summary>How much of it lies at a place, from 0 to 1.</summary>
        /// <param name="index">Its place among the layers, so that spots of different layers lie apart.</param>
        public float Evaluate(in TerrainEvalContext context, int index)
        {
            float weight = GetBaseWeight(context, index);
            if (mode != LayerMode.Scatter || weight <= 0f) return weight;
            float scale = MathF.Max(scatterScale, 0.1f);
            // Kept above 0, since the share below is divided by it.
            float softness = MathF.Max(scatterSoftness, 0.01f);
            float noise = SmoothNoise(context.worldX / scale, context.worldZ / scale, 137.3f * index + context.seed);
            // With density 0.5 and softness 0.2, noise up to 0.3 gives nothing, 0.5 gives half the
            // weight, and 0.7 or more gives all of it.
            return weight * Numbers.Clamp01((noise - (1f - scatterDensity - softness)) / (2f * softness));
        }

        /// <summary>
        /// Valleys and ridges ignore range and falloff: their weight is read from the context by
        /// layer index.
        /// </summary>
        public float GetBaseWeight(in TerrainEvalContext context, int index) => type switch
        {
            AutomaticPaintType.Slope => RangeWeight(context.normalizedSlope, rangeMin, rangeMax, falloff),
            AutomaticPaintType.Valleys or AutomaticPaintType.Ridges => context.GetLayerCurvature(index),
            _ => RangeWeight(context.normalizedAlt, rangeMin, rangeMax, falloff),
        };

        /// <summary>1 within the range, and softly down to 0 beyond both ends.</summary>
        public static float RangeWeight(float value, float low, float high, float falloff)
        {
            falloff = MathF.Max(falloff, 0.001f);
            if (value < low - falloff || value > high + falloff) return 0f;
            // With low 0.5 and falloff 0.05, a value of 0.475 gives 0.025 / 0.05 = 0.5 if high is
            // far off.
            return Numbers.Clamp01((value - low + falloff) / falloff) * Numbers.Clamp01((high + falloff - value) / falloff);
        }

        /// <summary>Spots from 0 to 1, about one unit wide.</summary>
        public static float SmoothNoise(float x, float z, float seed)
        {
            (float column, float row) = (MathF.Floor(x), MathF.Floor(z));
            float across = Numbers.SmoothStep(x - column);
            // Neighbouring cells share these corner values, so spots run on across cell borders
            // without a seam.
            float near = float.Lerp(Hash2D(column, row, seed), Hash2D(column + 1f, row, seed), across);
            float far = float.Lerp(Hash2D(column, row + 1f, seed), Hash2D(column + 1f, row + 1f, seed), across);
            return float.Lerp(near, far, Numbers.SmoothStep(z - row));
        }

        public static float Hash2D(float column, float row, float seed)
        {
            float value = MathF.Sin(127.1f * column + 311.7f * row + 74.3f * seed) * 43758.547f;
            // Taking off the floor leaves a share of 1 for negative values too: -0.3 becomes 0.7.
            return value - MathF.Floor(value);
        }

        /// <summary>
        /// A shallow copy is enough, since the fields are numbers and enums.
        /// </summary>
        internal Layer GetCopy() => (Layer)MemberwiseClone();

        /// <summary>A copy that land can be painted with.</summary>
        internal Layer ToSafe(SafeNumbers values)
        {
            Layer safe = GetCopy();
            safe.rangeMin = values.Keep(nameof(rangeMin), rangeMin, -10f, 10f);
            safe.rangeMax = values.Keep(nameof(rangeMax), rangeMax, -10f, 10f);
            safe.falloff = values.Keep(nameof(falloff), falloff, 0f, 10f);
            safe.analysisScale = values.Keep(nameof(analysisScale), analysisScale, 0f, 1e5f);
            safe.depth = values.Keep(nameof(depth), depth, 0f, 1e5f);
            safe.spread = values.Keep(nameof(spread), spread, 0f, 1e5f);
            safe.scatterScale = values.Keep(nameof(scatterScale), scatterScale, 0f, 1e5f);
            safe.scatterDensity = values.Keep(nameof(scatterDensity), scatterDensity, 0f, 1f);
            safe.scatterSoftness = values.Keep(nameof(scatterSoftness), scatterSoftness, 0f, 10f);
            return safe;
        }
    }
}
