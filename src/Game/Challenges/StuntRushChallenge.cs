/*
 * Counts TimeRemaining down from TimeAtStart by the run's game time and fails the challenge once
 * nothing is left. Wheelies and stoppies slow the countdown, and OnFlip adds seconds between
 * updates. OnStarted refills the clock and subscribes to the run's flips, and OnEnded
 * unsubscribes.
 */
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>A clock runs out, and flips wind it up.</summary>
public sealed class StuntRushChallenge : LevelChallenge
{
    /// <summary>Seconds, and the most there ever are.</summary>
    public float TimeAtStart = TIME_AT_START_DEFAULT_VALUE;

    private const float TIME_AT_START_DEFAULT_VALUE = 20f;
    private const float EXTRA_TIME_FROM_FLIP_DEFAULT_VALUE = 2f;
    private const float EXTRA_TIME_FROM_MULTIPLE_FLIP_DEFAULT_VALUE = 3f;

    /// <summary>The clock runs slower on one wheel.</summary>
    private const float WHEELIE_TIME_MULTIPLIER_DEFAULT_VALUE = 0.3f;

    private float _lastGameTime;

    public override LevelChallengeType Type => LevelChallengeType.StuntRush;

    public float TimeRemaining { get; private set; }

    /// <summary>
    /// With 20 seconds at the start, this turns true below 6.
    /// </summary>
    public override bool CanFlashRed() => TimeRemaining < 0.3f * TimeAtStart;

    public override bool OnValidate() => SetIfMissing(ref TimeAtStart, TIME_AT_START_DEFAULT_VALUE);

    protected override void OnStarted()
    {
        _lastGameTime = 0f;
        TimeRemaining = TimeAtStart;
        Run?.OnFlip += OnFlip;
    }

    protected override void OnEnded() => Run?.OnFlip -= OnFlip;

    protected override void UpdateChallenge()
    {
        if (Run is not { } run) return;
        float passed = run.GameTime - _lastGameTime;
        // Moves on before the bike is checked, so time that passes without a living bike is not
        // charged to the next one.
        _lastGameTime = run.GameTime;
        if (run.PlayerBike is not { IsAlive: true } bike) return;
        TimeRemaining -= bike.IsDoingWheelie || bike.IsDoingStoppie ? passed * WHEELIE_TIME_MULTIPLIER_DEFAULT_VALUE : passed;
        if (TimeRemaining <= 0f) FailChallenge();
    }

    private void OnFlip(bool isBackflip, int degree)
    {
        float gain = degree >= 2 ? EXTRA_TIME_FROM_MULTIPLE_FLIP_DEFAULT_VALUE : EXTRA_TIME_FROM_FLIP_DEFAULT_VALUE;
        // At 19 of 20 seconds, a gain of 3 makes 22, which is cut back to 20.
        TimeRemaining = Math.Clamp(TimeRemaining + gain, 0f, TimeAtStart);
    }
}
