namespace Korvalo.Game.Challenges;

/// <summary>Where a rule stands in its run.</summary>
public enum ChallengeState
{
    Inactive,
    Active,

    /// <summary>Fulfilled, failed or called off.</summary>
    Ended,
}
