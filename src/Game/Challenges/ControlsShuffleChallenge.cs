/*
 * Shuffles the controls through BikeInputWrapper while the challenge runs and puts them back at
 * its end, with the display following each time.
 */
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>The controls have each other's work.</summary>
public sealed class ControlsShuffleChallenge : LevelChallenge
{
    public override LevelChallengeType Type => LevelChallengeType.ControlsShuffle;

    protected override void OnStarted()
    {
        BikeInputWrapper.ToggleControlsShuffle(true, reshuffleOnRestart: true);
        // Asked for after the toggle, so the display gets the mapping that the toggle left.
        BikeInputWrapper.Display?.PlayControlsShuffleAnimation(BikeInputWrapper.GetShuffleMappingCopy());
    }

    protected override void OnEnded()
    {
        BikeInputWrapper.ToggleControlsShuffle(false, reshuffleOnRestart: true);
        BikeInputWrapper.Display?.ResetControlsShuffleIcons();
    }
}
