namespace Korvalo.Game.Levels.Platforms;

/// <summary>How far something has come from its start pose to its end pose, and where to it is going.</summary>
internal sealed record PlatformMotion
{
    /// <summary>0 at the start pose, 1 at the end pose.</summary>
    public float Status01;

    public bool IsAnimating;

    public bool IsReversing;

    /// <summary>It has nowhere to go, so it turns on the spot.</summary>
    public bool IsSpinning;

    /// <summary>Goes on for a part of its whole way. Without a loop it stops where that ends.</summary>
    public Arrival Advance(float share, bool isLooping, bool startsAnew)
    {
        Status01 += IsReversing ? -share : share;
        if (Status01 is >= 0f and <= 1f) return Arrival.None;
        if (isLooping) return TurnRound(startsAnew);

        IsAnimating = false;
        bool isAtEnd = Status01 > 1f;
        Status01 = isAtEnd ? 1f : 0f;
        return isAtEnd ? Arrival.AtEnd : Arrival.AtStart;
    }

    /// <summary>The same motion after more of its way, however often it turns round meanwhile.</summary>
    public PlatformMotion After(float share, bool isLooping, bool startsAnew)
    {
        const float stride = 0.5f;
        PlatformMotion later = this with { };
        for (; later.IsAnimating && share > 0f; share -= stride) later.Advance(MathF.Min(stride, share), isLooping, startsAnew);
        return later;
    }

    private Arrival TurnRound(bool startsAnew)
    {
        if (Status01 > 1f && (startsAnew || IsSpinning))
        {
            Status01 -= 1f;
            return IsSpinning ? Arrival.None : Arrival.Restarted;
        }

        Status01 = Status01 < 0f ? -Status01 : 2f - Status01;
        IsReversing = !IsReversing;
        return Arrival.None;
    }
}
