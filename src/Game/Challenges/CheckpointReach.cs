/*
 * Makes all checkpoints under the current level's object reachable or unreachable, inactive ones
 * included; when there is no level it logs an error and changes nothing.
 */
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>Takes all checkpoints out of a level, or gives them back.</summary>
internal static class CheckpointReach
{
    public static void Set(bool isReachable)
    {
        if (LevelController.Instance?.MetaData is not { } level)
        {
            D.LogError("Level not found");
            return;
        }

        foreach (CheckPoint checkpoint in level.Object.GetAllInChildren<CheckPoint>(includeInactive: true))
        {
            if (isReachable) checkpoint.SetCheckpointReachable();
            else checkpoint.SetCheckpointUnreachable();
        }
    }
}
