namespace Korvalo.Game.Data.Catalogue;

public static partial class LevelPackManager
{
    /// <summary>The lists of levels that are played and opened apart from each other. Lists of packs are in this order.</summary>
    public enum LevelPack
    {
        MainLevels = 0,
        Brasshaven = 1,
    }
}
