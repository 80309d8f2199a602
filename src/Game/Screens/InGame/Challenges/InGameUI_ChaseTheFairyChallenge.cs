/*
 * Joins two sources: the count in the row changes with the FairyCaught event, while the rival's
 * progress in the ride display is polled through Follow. Begin draws the first count itself, since
 * the event only comes with a catch.
 */
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Counts caught fairies. Until there are any, the way through the level shows how far ahead she is.</summary>
public sealed class InGameUI_ChaseTheFairyChallenge : ChallengePanel<ChaseTheFairyChallenge>
{
    /// <summary>
    /// Looked up anew at each use, as the controller may not exist; the calls on it are then
    /// skipped.
    /// </summary>
    private static InGameUI_On? Display => InGameUIController.Instance?.GetUI<InGameUI_On>();

    public override LevelChallengeType Type => LevelChallengeType.ChaseTheFairy;

    protected override void Begin(ChaseTheFairyChallenge challenge)
    {
        GetElement.Init(0f, challenge.FairiesInLevel, Type);
        Show(challenge);
        Display?.SetLevelProgressPercentOpponent(0f);
    }

    protected override void Follow(ChaseTheFairyChallenge challenge)
    {
        // Without a fairy the last progress stays as it is.
        if (Fairy.Instance is { } fairy) Display?.SetLevelProgressPercentOpponent(fairy.PathProgress01);
    }

    protected override void Listen(ChaseTheFairyChallenge challenge, bool listens)
    {
        if (listens) challenge.FairyCaught += OnFairyCaught;
        else challenge.FairyCaught -= OnFairyCaught;
    }

    private void OnFairyCaught()
    {
        if (Challenge is not ChaseTheFairyChallenge challenge) return;
        Show(challenge);
        Display?.ShowRival();
        // The count is redrawn before the end is reported, so the row already reads full, such as
        // 3 of 3.
        if (challenge.FairiesCaught == challenge.FairiesInLevel) GetElement.ChallengeDone();
    }

    private void Show(ChaseTheFairyChallenge challenge)
    {
        GetElement.SetSlider(challenge.FairiesCaught);
        GetElement.SetText(challenge.FairiesCaught, challenge.FairiesInLevel);
    }
}
