namespace Korvalo.Game.Levels;

public sealed partial class LevelPlatformSelector
{
    /// <summary>What a platform is for.</summary>
    public enum PlatformContext
    {
        None = 0,
        Start = 1,
        Goal = 2,
        Crowd = 3,
    }
}
