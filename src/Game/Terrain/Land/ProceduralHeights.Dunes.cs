/*
 * Turns each place into a position within a repeating row of dunes, measured along the wind, and
 * reads its height from a lopsided triangle. Noise bends the rows and makes some crests lower than
 * others. Every corner is worked out on its own and no weathering follows, so the steep rear sides
 * stay as they are drawn.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using static Korvalo.Game.Terrain.Land.HeightNoise;

namespace Korvalo.Game.Terrain.Land;

public static partial class ProceduralHeights
{
    /// <summary>The share of a dune that faces the wind.</summary>
    private const float WindwardShare = 0.65f;

    /// <summary>Rows of dunes across the wind: gentle towards it, steep behind.</summary>
    private static float[] ComputeDirectionalDunesHeights(HeightPlan plan)
    {
        TerrainNoiseParameters numbers = plan.Parameters;
        (float sine, float cosine) = MathF.SinCos(numbers.WindDirection * Rotations.ToRadians);
        float breadth = 2.5f * plan.Spread;
        float spacing = (0.4f + 2.6f * Numbers.Clamp01(numbers.DuneSpacing)) * plan.Spread;
        float swerve = numbers.DuneIrregularity * spacing * 0.4f;
        float sharpness = 0.8f + 2.2f * Numbers.Clamp01(numbers.CrestSharpness);
        // At an irregularity of 1 this is 0.5, so a crest loses at most half of its height.
        float variety = Numbers.Clamp01(0.5f * numbers.DuneIrregularity);
        var heights = new float[plan.Grid.Count];
        plan.Grid.Shape(heights, (place, _) =>
        {
            float warp = Simplex(place / breadth + plan.Offset + new Vector2(41.3f, 79.7f));
            float phase = (place.X * cosine + place.Y * sine + warp * swerve) / spacing;
            // Rounding down also serves places behind the origin: -0.25 becomes 0.75, so the rows
            // repeat without a mirror at 0.
            phase -= MathF.Floor(phase);
            // Rises over the first 0.65 of the phase and falls over the other 0.35, so 0.325 and
            // 0.825 both give half height.
            float profile = phase < WindwardShare ? phase / WindwardShare : 1f - (phase - WindwardShare) / (1f - WindwardShare);
            float size = Numbers.Clamp01(1.8f * FBm(place / breadth + plan.Offset + new Vector2(13.1f, 53.9f), 2, 0.5f));
            // An exponent above 1 hollows the slopes and narrows the crest: at 3, half of the
            // profile leaves an eighth of the height.
            return numbers.DuneHeight * MathF.Pow(MathF.Max(profile, 0f), sharpness) * float.Lerp(1f, size, variety) * plan.Height * 0.3f;
        });
        return heights;
    }
}
