/*
 * Moves the bar on every Follow, but touches the text and the motions only when the rounded tenth
 * changes.
 */
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Shows the clock that flips wind up.</summary>
public sealed class InGameUI_StuntRushChallenge : ChallengePanel<StuntRushChallenge>
{
    private int _shownTenths;

    public override LevelChallengeType Type => LevelChallengeType.StuntRush;

    protected override void Begin(StuntRushChallenge challenge)
    {
        GetElement.Init(0f, challenge.TimeAtStart, Type);
        // Lies below any clamped time, so the first Follow draws even 0, and counts as a rise that
        // plays Win.
        _shownTenths = -1;
        Follow(challenge);
    }

    protected override void Follow(StuntRushChallenge challenge)
    {
        GetElement.SetSlider(challenge.TimeRemaining);
        int tenths = (int)MathF.Round(MathF.Max(0f, challenge.TimeRemaining) * 10f);
        if (tenths == _shownTenths) return;
        // Compares with the old tenth, so it must come before that is overwritten.
        if (tenths > _shownTenths) GetElement.Win();
        else if (challenge.CanFlashRed()) GetElement.Lose();
        _shownTenths = tenths;
        GetElement.SetTime(tenths);
    }
}
