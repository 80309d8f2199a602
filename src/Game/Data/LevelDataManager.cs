using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <summary>All levels, and how far the player has come in them.</summary>
public partial class LevelDataManager : Singleton<LevelDataManager>
{
    /// <summary>The place in the main list that the player has reached; -1 before the first level is done.</summary>
    public int GetHighestOpenLevelNumber() => -1;

    public int GetFirstLevelID() => 85;

    public bool IsLoaded => false;

    public int GetLevelOrderNumber(int levelID) => -1;

    public string GetAnalyticsLevelCode(int levelID) => "";

    public void ResetHighestUnlockedLevels()
    {
    }
}
