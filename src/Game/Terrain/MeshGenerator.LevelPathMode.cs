namespace Korvalo.Game.Terrain;

public sealed partial class MeshGenerator
{
    /// <summary>How a stretch of the level's route is chosen. Content holds the numbers.</summary>
    public enum LevelPathMode
    {
        FollowByPercent = 0,
        FollowByDistance = 1,
    }
}
