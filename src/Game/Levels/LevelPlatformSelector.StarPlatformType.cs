namespace Korvalo.Game.Levels;

public sealed partial class LevelPlatformSelector
{
    /// <summary>How large the platforms of a level are.</summary>
    public enum StarPlatformType
    {
        None = 0,
        Small = 1,
        Medium = 2,
    }
}
