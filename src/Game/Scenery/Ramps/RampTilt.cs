using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>By how many degrees a ramp leans to the side, from its start at 0 to its end at 1.</summary>
public sealed class RampTilt
{
    private const int SampleCount = 200;
    private const int RangeSamples = 1000;
    private const float StraightestCurve = 0.001f;

    public static readonly RampTilt None = new(static _ => 0f);

    private readonly Func<float, float> _angleAt;

    private RampTilt(Func<float, float> angleAt) => _angleAt = angleAt;

    /// <summary>As drawn: level at the lowest place of the curve, and all the way over at its top.</summary>
    public static RampTilt Draw(Curve curve, float maxTiltAngle)
    {
        if (curve.Keys.Count == 0) return None;
        (float start, float length) = (curve.StartTime, curve.EndTime - curve.StartTime);
        (float lowest, float highest) = CurveRange.Measure(curve, RangeSamples);
        if (lowest == highest) return None;
        return new RampTilt(AngleAt);

        float AngleAt(float x01)
        {
            float value = curve.At(start + Numbers.Clamp01(x01) * length);
            return Numbers.Clamp01((value - lowest) / (highest - lowest)) * maxTiltAngle;
        }
    }

    /// <summary>All the way over wherever the route bends, and evenly over and back before and behind.</summary>
    /// <param name="turnAt">The route's bend at a share of the ramp: its sign counts.</param>
    /// <param name="fade01">The share of the ramp in which it leans over.</param>
    public static RampTilt Follow(Func<float, float> turnAt, float maxTiltAngle, float fade01)
    {
        var raw = new float[SampleCount];
        for (int i = 0; i < SampleCount; i++)
        {
            float turn = turnAt(i / (SampleCount - 1f));
            raw[i] = MathF.Abs(turn) > StraightestCurve ? maxTiltAngle * Numbers.Sign(turn) : 0f;
        }

        int fade = Math.Max(1, Numbers.Round(fade01 * (SampleCount - 1)));
        float[] angles = Fade(raw, fade);
        float[] before = [.. Fade([.. raw.Reverse()], fade).Reverse()];
        for (int i = 0; i < SampleCount; i++)
        {
            if (MathF.Abs(before[i]) > MathF.Abs(angles[i])) angles[i] = before[i];
        }

        return new RampTilt(x01 => Between(angles, x01));
    }

    public float At(float x01) => _angleAt(x01);

    /// <summary>Lets each value die away over so many samples behind it.</summary>
    private static float[] Fade(float[] raw, int fade)
    {
        var faded = new float[raw.Length];
        float last = 0f;
        int since = fade;
        for (int i = 0; i < raw.Length; i++)
        {
            if (raw[i] != 0f) (last, since) = (raw[i], 0);
            else since++;
            faded[i] = since < fade ? last * (1f - since / (float)fade) : 0f;
        }

        return faded;
    }

    private static float Between(float[] samples, float x01)
    {
        float place = Numbers.Clamp01(x01) * (samples.Length - 1);
        int before = Math.Min((int)place, samples.Length - 2);
        return float.Lerp(samples[before], samples[before + 1], place - before);
    }
}
