/*
 * Polls the time left and redraws bar and text together, only when the rounded tenth changes.
 */
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Shows the time that is left until the rider has to be at the goal.</summary>
public sealed class InGameUI_TimeLimitChallenge : ChallengePanel<TimeLimitChallenge>
{
    private int _shownTenths;

    public override LevelChallengeType Type => LevelChallengeType.TimeLimit;

    protected override void Begin(TimeLimitChallenge challenge)
    {
        GetElement.Init(0f, challenge.TimeLimit, Type);
        // No clamped time gives -1, so a new challenge is drawn at once.
        _shownTenths = -1;
        Follow(challenge);
    }

    protected override void Follow(TimeLimitChallenge challenge)
    {
        float left = MathF.Max(0f, challenge.TimeLimit - challenge.TimeSpent);
        // With 4.74 seconds left this is 47. At zero it stops changing, and the alarms stop with
        // it, since the return below skips them.
        int tenths = (int)MathF.Round(left * 10f);
        if (tenths == _shownTenths) return;
        _shownTenths = tenths;
        GetElement.SetSlider(left);
        GetElement.SetTime(tenths);
        if (challenge.CanFlashRed()) GetElement.Lose();
    }
}
