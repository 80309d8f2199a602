/*
 * Switches checkpoints to unreachable when the challenge starts, and on ending switches them back
 * only in a run that has DEBUG_TESTAUSTILA set.
 */
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>No checkpoints: one life from start to goal.</summary>
public sealed class ZeroDeathsChallenge : LevelChallenge
{
    public override LevelChallengeType Type => LevelChallengeType.ZeroDeaths;

    protected override void OnStarted() => CheckpointReach.Set(isReachable: false);

    protected override void OnEnded()
    {
        if (Run is { DEBUG_TESTAUSTILA: true }) CheckpointReach.Set(isReachable: true);
    }
}
