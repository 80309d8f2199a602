namespace Korvalo.Engine.Maths;

/// <summary>Works out easings.</summary>
public static class Easings
{
    /// <summary>How far the way is covered at a time from 0 to 1; times outside count as the nearer end. Some ways overshoot.</summary>
    public static float At(this Easing easing, float time)
    {
        float t = Math.Clamp(time, 0f, 1f);
        if (t is 0f or 1f || easing is Easing.Linear or < Easing.EaseInQuad or > Easing.EaseInOutElastic) return t;
        if (easing == Easing.Spring) return Spring(t);

        // The others stand in threes: in, out, and both. Out is in turned round; both is one half of each.
        int form = (easing < Easing.Linear ? (int)easing : easing - Easing.EaseInBounce) % 3;
        Easing shape = easing - form;
        return form switch
        {
            0 => In(shape, t, isHalf: false),
            1 => 1f - In(shape, 1f - t, isHalf: false),
            _ when t < 0.5f => In(shape, t * 2f, isHalf: true) * 0.5f,
            _ => 1f - In(shape, 2f - t * 2f, isHalf: true) * 0.5f,
        };
    }

    private static float In(Easing shape, float t, bool isHalf) => shape switch
    {
        Easing.EaseInQuad => t * t,
        Easing.EaseInCubic => t * t * t,
        Easing.EaseInQuart => t * t * t * t,
        Easing.EaseInQuint => t * t * t * t * t,
        Easing.EaseInSine => 1f - MathF.Cos(t * MathF.PI * 0.5f),
        Easing.EaseInExpo => MathF.Pow(2f, 10f * (t - 1f)),
        Easing.EaseInCirc => 1f - MathF.Sqrt(1f - t * t),
        Easing.EaseInBounce => 1f - Bounce(1f - t),
        Easing.EaseInBack => Back(t, isHalf ? 1.70158f * 1.525f : 1.70158f),
        Easing.EaseInElastic => Elastic(t, isHalf ? 0.45f : 0.3f),
        _ => t,
    };

    /// <summary>Draws back before it sets off.</summary>
    private static float Back(float t, float amount) => t * t * ((amount + 1f) * t - amount);

    /// <summary>Swings ever wider around 0, then snaps to 1.</summary>
    private static float Elastic(float t, float swingTime) =>
        -MathF.Pow(2f, 10f * (t - 1f)) * MathF.Sin((t - 1f - swingTime * 0.25f) * MathF.Tau / swingTime);

    /// <summary>Falls onto 1 and bounces there three times, each lower.</summary>
    private static float Bounce(float t)
    {
        const float Steepness = 7.5625f;
        const float Unit = 1f / 2.75f;
        (float centre, float floor) = t switch
        {
            < Unit => (0f, 0f),
            < 2f * Unit => (1.5f * Unit, 0.75f),
            < 2.5f * Unit => (2.25f * Unit, 0.9375f),
            _ => (2.625f * Unit, 0.984375f),
        };
        float away = t - centre;
        return Steepness * away * away + floor;
    }

    /// <summary>Shoots past 1 and swings in on it.</summary>
    private static float Spring(float t)
    {
        float rest = 1f - t;
        float swing = MathF.Sin(t * MathF.PI * (0.2f + 2.5f * t * t * t)) * MathF.Pow(rest, 2.2f);
        return (swing + t) * (1f + 1.2f * rest);
    }
}
