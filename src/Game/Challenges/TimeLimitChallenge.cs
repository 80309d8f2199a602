/*
 * Adds up frame time while the game runs and the player's bike is alive, and fails the challenge
 * once TimeSpent exceeds TimeLimit. Finishing within the limit completes it. OnStarted sets the
 * sum back to zero, so each start has the full limit.
 */
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>The goal has to be reached in time.</summary>
public sealed class TimeLimitChallenge : LevelChallenge
{
    /// <summary>In seconds.</summary>
    public float TimeLimit = TIME_LIMIT_DEFAULT_VALUE;

    private const float TIME_LIMIT_DEFAULT_VALUE = 20f;

    public override LevelChallengeType Type => LevelChallengeType.TimeLimit;

    public override bool ShouldSoftKillPlayer => true;

    public float TimeSpent { get; private set; }

    public override void OnGameFinished()
    {
        // Exactly the limit still counts, in line with the strict comparison in UpdateChallenge.
        if (TimeSpent <= TimeLimit) CompleteChallenge();
    }

    public override bool CanFlashRed() => TimeSpent > 0.7f * TimeLimit;

    public override bool OnValidate() => SetIfMissing(ref TimeLimit, TIME_LIMIT_DEFAULT_VALUE);

    protected override void OnStarted() => TimeSpent = 0f;

    protected override void UpdateChallenge()
    {
        if (Run is not { IsGameRunning: true, PlayerBike.IsAlive: true }) return;
        TimeSpent += GameWorld.Current.Clock.FrameTime;
        if (TimeSpent > TimeLimit) FailChallenge();
    }
}
