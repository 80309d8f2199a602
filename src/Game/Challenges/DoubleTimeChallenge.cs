using Korvalo.Game.Data;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>The whole game runs faster.</summary>
public sealed class DoubleTimeChallenge : LevelChallenge
{
    private const float TARGET_TIMESCALE_DEFAULT_VALUE = 1.7f;

    public override LevelChallengeType Type => LevelChallengeType.DoubleTime;

    protected override void OnStarted() => SetSpeed(TARGET_TIMESCALE_DEFAULT_VALUE);

    protected override void OnEnded() => SetSpeed(GlobalSettings.DEFAULT_GAMESPEED);

    /// <summary>Others change the speed as well. A game that stands still stays so.</summary>
    protected override void UpdateChallenge()
    {
        if (GameWorld.Current.Clock.Scale > 0.001f) SetSpeed(TARGET_TIMESCALE_DEFAULT_VALUE);
    }

    private static void SetSpeed(float speed) => GameWorld.Current.Clock.Scale = speed;
}
