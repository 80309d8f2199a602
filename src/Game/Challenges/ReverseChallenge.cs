/*
 * Turns the bike round and swaps the direction of flips for as long as the rule holds.
 */
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>The bike faces backwards, and flips go the other way round.</summary>
public sealed class ReverseChallenge : BikeChallenge
{
    public override LevelChallengeType Type => LevelChallengeType.Reverse;

    protected override void OnStarted()
    {
        base.OnStarted();
        BikeInputWrapper.ToggleFlipFlip(true);
    }

    protected override void OnEnded()
    {
        base.OnEnded();
        BikeInputWrapper.ToggleFlipFlip(false);
    }

    protected override void Change(BikeController bike)
    {
        // Only a path that is present and straight passes; a missing one is treated like a curved
        // one.
        if (LevelPath.Instance is { IsCurvedLevel: false })
        {
            bike.SetReverseBike();
            return;
        }

        // The bike isn't turned here, so flips go back to their usual way.
        BikeInputWrapper.ToggleFlipFlip(false);
        D.LogError("Reverse Challenge currently not available on curved levels");
    }
}
