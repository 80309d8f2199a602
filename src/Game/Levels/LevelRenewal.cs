using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Levels;

/// <summary>
/// Brings a level back to its beginning without loading it. What no ride changes stays where it is, and everything else is made anew from the
/// level's file: so nothing in a level has to know how to undo what a ride has done to it.
/// </summary>
public static class LevelRenewal
{
    /// <summary>False where the level has to be loaded again, since it stands in no file or something went wrong.</summary>
    public static bool TryRenew(Scene level)
    {
        try
        {
            MeshBuildQueue.BeginCollecting();
            LevelMetaData? levelData = level.Get<LevelMetaData>();
            levelData?.AnnounceEnd();
            level.World.Physics.BeginAnew(level);
            if (!level.TryRenew(static thing => thing.Components.All(IsSteady))) return false;
            LevelPath.Instance!.InitializePath();
            levelData?.AnnounceLevel();
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, level, "The level could not be renewed in its place.");
            return false;
        }
        finally
        {
            MeshBuildQueue.StopCollecting();
        }
    }

    /// <summary>Walls that are in their place stay as well: the order in which things came into the world decides about touches at their seams.</summary>
    private static bool IsSteady(Component part) => part is SplineContainer or Collider { IsTrigger: false, IsEnabled: true }
        || part.Object.Components.Any(other => other is ISteady steady && steady.Stays(part));
}
