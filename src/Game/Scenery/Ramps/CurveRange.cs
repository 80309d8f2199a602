using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>The lowest and highest value of a curve, which can go beyond its keys between them.</summary>
public static class CurveRange
{
    public static (float Lowest, float Highest) Measure(Curve curve, int samples)
    {
        float lowest = curve.Keys.Min(static key => key.Value);
        float highest = curve.Keys.Max(static key => key.Value);
        for (int i = 0; i <= samples; i++)
        {
            float value = curve.At(curve.StartTime + (curve.EndTime - curve.StartTime) * i / samples);
            lowest = MathF.Min(lowest, value);
            highest = MathF.Max(highest, value);
        }

        return (lowest, highest);
    }
}
