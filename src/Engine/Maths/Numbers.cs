namespace Korvalo.Engine.Maths;

/// <summary>Small rules for single numbers that the whole game shares.</summary>
public static class Numbers
{
    /// <summary>Whether two numbers are equal but for the errors of reckoning.</summary>
    public static bool AreClose(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8f);

    /// <summary>The nearest whole number; halves go to the even one.</summary>
    public static int Round(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);

    /// <summary>-1 for negative numbers, 1 for all others, 0 included.</summary>
    public static float Sign(float value) => value < 0f ? -1f : 1f;

    public static float Clamp01(float value) => Math.Clamp(value, 0f, 1f);

    /// <summary>Goes from one value towards another by at most a step, and stops there. A negative step leads away from it.</summary>
    public static float MoveTowards(float value, float target, float step) =>
        MathF.Abs(target - value) <= step ? target : value + Sign(target - value) * step;

    /// <summary>Goes smoothly from b to c, in the direction that the outer two give.</summary>
    public static float CatmullRom(float a, float b, float c, float d, float t)
    {
        float slope = c - a;
        float bend = 2f * a - 5f * b + 4f * c - d;
        float twist = 3f * b - a - 3f * c + d;
        return 0.5f * (2f * b + (slope + (bend + twist * t) * t) * t);
    }

    /// <summary>From 0 to 1, slow at both ends; outside it stays at the nearer end.</summary>
    public static float SmoothStep(float t)
    {
        t = Math.Clamp(t, 0f, 1f);
        return t * t * (3f - 2f * t);
    }

    /// <summary>The turn from one heading to another in degrees, the shorter way: above -180, up to 180.</summary>
    public static float ShortestTurn(float fromDegrees, float toDegrees)
    {
        float turn = (toDegrees - fromDegrees) % 360f;
        if (turn > 180f) return turn - 360f;
        return turn <= -180f ? turn + 360f : turn;
    }
}
