/*
 * Completes the challenge as soon as the run's wheelie distance reaches WheelieDistance.
 * UpdateChallenge is the one place here that completes it, as OnGameFinished calls only
 * FailChallenge. The metres therefore have to be done before the finish.
 */
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>So many metres have to be ridden on one wheel.</summary>
public sealed class WheelieChallenge : LevelChallenge
{
    /// <summary>In metres.</summary>
    public float WheelieDistance = WHEELIE_DISTANCE_DEFAULT_VALUE;

    private const float WHEELIE_DISTANCE_DEFAULT_VALUE = 20f;

    public override LevelChallengeType Type => LevelChallengeType.Wheelie;

    public float WheelieDistanceDone { get; private set; }

    public override bool IsChallengeCurrentlyCompleted() => IsCompleted;

    public override void OnGameFinished() => FailChallenge();

    public override bool OnValidate() => SetIfMissing(ref WheelieDistance, WHEELIE_DISTANCE_DEFAULT_VALUE);

    protected override void OnStarted() => WheelieDistanceDone = 0f;

    protected override void UpdateChallenge()
    {
        // Overwritten, not added to, because the run keeps the total; without a run it is 0.
        WheelieDistanceDone = Run?.WheelieDistance ?? 0f;
        if (WheelieDistanceDone >= WheelieDistance) CompleteChallenge();
    }
}
