using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>So many seconds have to be spent in the air.</summary>
public sealed class AirtimeChallenge : LevelChallenge
{
    /// <summary>In seconds.</summary>
    public float Airtime = AIRTIME_DEFAULT_VALUE;

    private const float AIRTIME_DEFAULT_VALUE = 5f;

    public override LevelChallengeType Type => LevelChallengeType.Airtime;

    public float AirtimeDone { get; private set; }

    public override bool IsChallengeCurrentlyCompleted() => IsCompleted;

    /// <summary>The finish lets nobody through who lacks airtime.</summary>
    public override void OnGameFinished()
    {
    }

    public override bool OnValidate() => SetIfMissing(ref Airtime, AIRTIME_DEFAULT_VALUE);

    protected override void OnStarted() => AirtimeDone = 0f;

    protected override void UpdateChallenge()
    {
        // A wreck has no wheels that could touch the ground.
        if (Run is not { IsGameRunning: true, PlayerBike: { IsAlive: true, IsAnyWheelOnGround: false } }) return;
        AirtimeDone += GameWorld.Current.Clock.FrameTime;
        if (AirtimeDone >= Airtime) CompleteChallenge();
    }
}
