using System.Text;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <content>Levels by their id, their place and their order.</content>
public sealed partial class LevelDataManager
{
    private readonly Dictionary<int, LevelData> _packLevelLookup = [];

    /// <summary>They have been logged: who rides such a level asks for it all the time.</summary>
    private readonly HashSet<int> _unknownIds = [];

    /// <summary>The main list, with the levels of the second round behind it.</summary>
    public LevelData[] Levels => _catalogue.AllLevels;

    /// <summary>Those of them that are no bonus levels, by order number.</summary>
    public List<LevelData> NormalLevels => _catalogue.NormalLevels;

    /// <summary>For each normal level, the bonus level that follows it, if one does.</summary>
    public List<LevelData?> BonusLevels => _catalogue.BonusLevels;

    /// <summary>The level of an id. An unknown one gives the first level.</summary>
    public LevelData GetLevelData(int levelID)
    {
        if (_catalogue.LevelsById.TryGetValue(levelID, out LevelData? level)) return level;
        if (_packLevelLookup.TryGetValue(levelID, out level)) return level;
        if (_unknownIds.Add(levelID)) D.LogError("Level not found");
        return Levels.Length > 0 ? Levels[0] : LevelData.None;
    }

    public bool GetIsBonusLevel(int levelID) => GetLevelData(levelID).IsBonusLevel;

    public string GetLevelName(int levelID) => GetLevelData(levelID).LevelName;

    public Theme GetTheme(int levelID) => GetLevelData(levelID).Theme;

    public Difficulty GetDifficulty(int levelID) => GetLevelData(levelID).Difficulty;

    public float GetTargetTimeFor2Stars(int levelID) => GetLevelData(levelID).TargetTimeFor2Stars;

    public float GetTargetTimeFor3Stars(int levelID) => GetLevelData(levelID).TargetTimeFor3Stars;

    public LevelMetaData.SecondRoundLevelMissions GetMissions(int levelID) => GetLevelData(levelID).Missions;

    public int GetLevelOrderNumber(int levelID) => GetLevelData(levelID).OrderNumber;

    public string GetLevelCode(int levelID) => GetLevelData(levelID).LevelCode;

    public string GetAnalyticsLevelCode(int levelID) => GetLevelData(levelID).AnalyticsLevelCode;

    public LevelData GetLevelDataFromIndex(int index) => NormalLevels[index];

    /// <summary>The id of the normal level at a place in the order, or -1.</summary>
    public int GetIndexFromOrderNumber(int order) => NormalLevels.IsNotNullAndHasIndex(order) ? NormalLevels[order].ID : -1;

    /// <summary>The id of the bonus level that stands at the same place in the order, or -1.</summary>
    public int GetIDOfBonusLevel(int levelID) =>
        BonusLevels.IsNotNullAndHasIndex(GetLevelOrderNumber(levelID)) ? BonusLevels[GetLevelOrderNumber(levelID)]?.ID ?? -1 : -1;

    /// <summary>As <see cref="GetFirstLevelID"/>, also while there is no list of levels to ask.</summary>
    internal static int FirstLevelID => Instance?.GetFirstLevelID() ?? 85;

    /// <summary>The id of the level that new players begin with; -1 if there are no levels.</summary>
    public int GetFirstLevelID() => Levels.Length > 0 ? Levels[0].ID : -1;

    public bool IsFirstBonusLevel(int levelID) => Array.Find(Levels, static level => level.IsBonusLevel)?.ID == levelID;

    public bool DoesLevelExist(int levelID) => _catalogue.LevelsById.ContainsKey(levelID) || _packLevelLookup.ContainsKey(levelID);

    /// <summary>Whether a level belongs to the main list and to no pack.</summary>
    public bool IsMainLevel(int levelID) => !_packLevelLookup.ContainsKey(levelID) && _catalogue.LevelsById.ContainsKey(levelID);

    public bool IsSecondRoundLevel(int levelID) => levelID >= SecondRoundLevelIndexOffset;

    /// <summary>The ids of the main list in order, without bonus levels and second round.</summary>
    public List<int> GetNormalLevelIDs() => [.. NormalLevels.Select(static level => level.ID).Where(id => !IsSecondRoundLevel(id))];

    public int GetAmountOfSecretCollectiblesInLevel(int levelID) => GetLevelData(levelID).NumberOfSecretCollectibles;

    public int GetTotalAmountOfSecretCollectibles() =>
        Levels.Concat(_packLevelLookup.Values).Sum(static level => level.IsMissing ? 0 : level.NumberOfSecretCollectibles);

    /// <summary>Adds the levels of a pack, so that they can be found by their ids.</summary>
    public void RegisterPackLevels(LevelPackManager.LevelPack pack, LevelData[] levels)
    {
        foreach (LevelData level in levels)
        {
            level.Pack = pack;
            _packLevelLookup[level.ID] = level;
        }
    }

    /// <summary>How many levels of the main list each theme has, for designers.</summary>
    public string EDITOR_GetLevelThemeInfo()
    {
        LevelData[] levels = [.. Levels.Where(level => !IsSecondRoundLevel(level.ID))];
        var report = new StringBuilder();
        report.Append("Normal levels:\n").Append(CountThemes(levels.Where(static level => !level.IsBonusLevel)));
        report.Append("\n\nBonus levels:\n").Append(CountThemes(levels.Where(static level => level.IsBonusLevel)));
        report.Append("\n\nTotal:\n").Append(CountThemes(levels));
        return report.ToString();
    }

    private static string CountThemes(IEnumerable<LevelData> levels)
    {
        var counts = levels.CountBy(static level => level.Theme).OrderByDescending(static count => count.Value);
        return string.Join('\n', counts.Select(static count => $"{count.Key}: {count.Value}"));
    }
}
