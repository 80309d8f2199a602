using Korvalo.Common.Drives;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Replays;

/// <summary>What the catalogue of levels knows of a drive.</summary>
public static class TrackDataChecks
{
    /// <summary>Whether somebody can have ridden the level in this time, as far as one can tell.</summary>
    public static bool VerifyData(this TrackData drive, int levelIndex) =>
        LevelDataManager.Instance is not { } levels || drive.Time > levels.GetTargetTimeFor3Stars(levelIndex) / 2f;
}
