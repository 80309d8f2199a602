namespace Korvalo.Game.Data.Themes;

public sealed partial class LevelThemeSO
{
    /// <summary>What platforms are made of.</summary>
    public enum LevelPlatformType
    {
        Wood = 0,
        Metal = 1,
    }
}
