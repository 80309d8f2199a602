/*
 * Redraws the row on the FlipDone event instead of polling, so Begin has to draw the first state
 * itself.
 */
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Counts the flips that have been landed.</summary>
public sealed class InGameUI_FlipChallenge : ChallengePanel<FlipChallenge>
{
    public override LevelChallengeType Type => LevelChallengeType.Flip;

    protected override void Begin(FlipChallenge challenge)
    {
        GetElement.Init(0f, challenge.Flips, Type);
        Show(challenge);
        // A count that is already full at the start only gets the status; ChallengeDone is left to
        // the flip that reaches the goal.
        if (challenge.FlipsDone >= challenge.Flips) GetElement.SetStatusText(ChallengeElementInGameUI.StatusTextStatus.Completed);
    }

    protected override void Listen(FlipChallenge challenge, bool listens)
    {
        if (listens) challenge.FlipDone += OnFlipDone;
        else challenge.FlipDone -= OnFlipDone;
    }

    private void OnFlipDone(bool isBackflip, int degree)
    {
        // With no flips wanted there is nothing to count, so a flip neither redraws nor pulses.
        if (Challenge is not FlipChallenge { Flips: > 0 } challenge) return;
        Show(challenge);
        GetElement.Win();
        // With 3 wanted, a count of 3 reports the end; a count of 4 still redraws and pulses, but
        // doesn't report it again.
        if (challenge.FlipsDone == challenge.Flips) GetElement.ChallengeDone();
    }

    private void Show(FlipChallenge challenge)
    {
        GetElement.SetSlider(challenge.FlipsDone);
        GetElement.SetText(challenge.FlipsDone, challenge.Flips);
    }
}
