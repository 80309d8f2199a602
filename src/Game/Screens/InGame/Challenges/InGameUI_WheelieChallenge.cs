/*
 * Polls the distance and redraws on a new whole metre or on completion, after which Follow does
 * nothing until the next Begin.
 */
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Counts whole metres on the rear wheel.</summary>
public sealed class InGameUI_WheelieChallenge : ChallengePanel<WheelieChallenge>
{
    private ChangeGate _metreGate;
    private bool _isCompleted;

    public override LevelChallengeType Type => LevelChallengeType.Wheelie;

    protected override void Begin(WheelieChallenge challenge)
    {
        GetElement.Init(0f, challenge.WheelieDistance, Type);
        _isCompleted = false;
        // Makes the first metre count as new, so that a start at 0 is drawn too.
        _metreGate.Reset();
        Follow(challenge);
    }

    /// <summary>The end may lie between two metres.</summary>
    protected override void Follow(WheelieChallenge challenge)
    {
        if (_isCompleted) return;
        _isCompleted = challenge.IsCompleted;
        float done = MathF.Min(challenge.WheelieDistanceDone, challenge.WheelieDistance);
        // Completion passes even without a new metre: with a goal of 20.5, the step from 20.2 to
        // 20.5 stays at 20 for the gate, yet has to fill the bar.
        if (!_metreGate.Changed((int)done) && !_isCompleted) return;
        GetElement.SetSlider(done);
        GetElement.SetText((int)done, (int)challenge.WheelieDistance);
        if (done > 0f) GetElement.Win();
        if (_isCompleted) GetElement.ChallengeDone();
    }
}
