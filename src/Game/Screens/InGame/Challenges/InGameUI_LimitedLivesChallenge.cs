/*
 * Draws the lives at the start and again on each LiveLost event, followed by the losing motion;
 * nothing is polled between.
 */
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Counts the lives that are left.</summary>
public sealed class InGameUI_LimitedLivesChallenge : ChallengePanel<LimitedLivesChallenge>
{
    public override LevelChallengeType Type => LevelChallengeType.LimitedLives;

    protected override void Begin(LimitedLivesChallenge challenge)
    {
        // The bar takes a share of the lives, not their number, hence the range up to 1.
        GetElement.Init(0f, 1f, Type);
        Show(challenge);
    }

    protected override void Listen(LimitedLivesChallenge challenge, bool listens)
    {
        if (listens) challenge.LiveLost += OnLifeLost;
        else challenge.LiveLost -= OnLifeLost;
    }

    private void OnLifeLost()
    {
        if (Challenge is not LimitedLivesChallenge challenge) return;
        Show(challenge);
        GetElement.Lose();
    }

    private void Show(LimitedLivesChallenge challenge)
    {
        GetElement.SetText(challenge.LivesRemaining, challenge.MaxLives);
        // The cast keeps the fraction: 2 of 3 lives gives about 0.67, where whole-number division
        // would give 0.
        GetElement.SetSlider((float)challenge.LivesRemaining / challenge.MaxLives);
    }
}
