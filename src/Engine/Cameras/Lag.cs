namespace Korvalo.Engine.Cameras;

/// <summary>
/// Lets values trail behind their goal. A damping is the seconds in which all but a hundredth of the way is made up,
/// and the result is the same however the time is cut into frames.
/// </summary>
internal static class Lag
{
    /// <summary>A hundredth is left after so many times the pace of the decay.</summary>
    private const float Pace = 4.6051702f;

    /// <summary>How far a value is behind after a frame.</summary>
    /// <param name="lag">How far it was behind before.</param>
    /// <param name="step">How far the goal has moved since, taken as an even movement.</param>
    public static float After(float lag, float step, float damping, float seconds)
    {
        if (damping <= 0f) return 0f;
        float decay = Pace * seconds / damping;
        if (decay <= 0f) return lag + step;

        float kept = MathF.Exp(-decay);
        return lag * kept + step * (1f - kept) / decay;
    }
}
