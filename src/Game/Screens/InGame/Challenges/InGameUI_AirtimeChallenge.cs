/*
 * Fills the bar with the air time done while the text runs down to zero, polled through Follow,
 * with a pulse whenever the time has grown.
 */
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Counts down the seconds that are still to be spent in the air.</summary>
public sealed class InGameUI_AirtimeChallenge : ChallengePanel<AirtimeChallenge>
{
    private bool _hasWon;
    private float _airTimeLast;

    public override LevelChallengeType Type => LevelChallengeType.Airtime;

    protected override void Begin(AirtimeChallenge challenge)
    {
        GetElement.Init(0f, challenge.Airtime, Type);
        _hasWon = false;
        _airTimeLast = challenge.AirtimeDone;
        Follow(challenge);
    }

    protected override void Follow(AirtimeChallenge challenge)
    {
        float done = MathF.Min(challenge.AirtimeDone, challenge.Airtime);
        GetElement.SetSlider(done);
        // Tenths are cut, not rounded: 3.26 of 5 seconds leaves 1.74, shown as 17 tenths.
        GetElement.SetTime((int)((challenge.Airtime - done) * 10f));
        if (done != _airTimeLast) GetElement.Win();
        _airTimeLast = done;
        // Follow goes on after the goal is reached, so the flag lets the end be reported once per
        // Begin.
        if (_hasWon || done < challenge.Airtime) return;
        _hasWon = true;
        GetElement.ChallengeDone();
    }
}
