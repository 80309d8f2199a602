using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>So many flips have to be landed. One with several turns is one flip.</summary>
public sealed class FlipChallenge : LevelChallenge
{
    public int Flips = 1;

    /// <summary>Whether it was backwards, and how many turns it had.</summary>
    public event Action<bool, int>? FlipDone;

    public override LevelChallengeType Type => LevelChallengeType.Flip;

    public int FlipsDone { get; private set; }

    public override bool IsChallengeCurrentlyCompleted() => IsCompleted;

    public override void OnGameFinished() => FailChallenge();

    public override bool OnValidate()
    {
        if (Flips != 0) return false;
        Flips = 1;
        return true;
    }

    protected override void OnStarted()
    {
        FlipsDone = 0;
        Run?.OnFlip += OnFlip;
    }

    protected override void OnEnded() => Run?.OnFlip -= OnFlip;

    private void OnFlip(bool isBackflip, int degree)
    {
        FlipsDone++;
        if (FlipsDone >= Flips) CompleteChallenge();
        Callbacks.Raise(FlipDone, isBackflip, degree, this);
    }
}
