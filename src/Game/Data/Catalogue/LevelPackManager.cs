using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>
/// Lists of levels that are played and opened apart from the main list. They are read once for each catalogue, which knows
/// their levels, too, and where their stars and times are.
/// </summary>
public static class LevelPackManager
{
    private static readonly LevelPack[] Packs = Enum.GetValues<LevelPack>();

    private static LevelData[][] _levels = [];
    private static List<LevelData>[] _normalLevels = [];

    /// <summary>For each pack, the order number of the last level done, plus one: that level is open.</summary>
    private static int[] _highestLevelsOpen = [];

    private static LevelDataManager? _catalogue;
    private static int _currentLevelId = -1;

    /// <summary>Reads the packs, if the catalogue that there is now doesn't have them.</summary>
    public static void Init()
    {
        if (_catalogue == LevelDataManager.Instance) return;
        _catalogue = LevelDataManager.Instance!;
        _currentLevelId = -1;
        _levels = [.. Packs.Select(static pack => LevelDataBaker.GetPackLevelDataFromJson(pack.ToString()))];
        _normalLevels = [.. _levels.Select(static levels => levels.Where(static level => !level.IsBonusLevel).ToList())];
        foreach (LevelPack pack in Packs)
        {
            _catalogue.RegisterPackLevels(pack, _levels[(int)pack]);
            LevelData.LookForFiles(_levels[(int)pack], GameWorld.Current.Assets);
        }

        RefreshUnlockedLevels();
    }

    public static LevelData[] GetLevelPackData(LevelPack pack)
    {
        Init();
        return _levels[(int)pack];
    }

    /// <summary>Some of its levels have been built.</summary>
    public static bool HasLevels(LevelPack pack) => Array.Exists(GetLevelPackData(pack), static level => !level.IsMissing);

    public static List<LevelData> GetNormalLevelsInPack(LevelPack pack)
    {
        Init();
        return _normalLevels[(int)pack];
    }

    public static LevelData GetLevelDataByIndex(LevelPack levelPack, int index) => GetLevelPackData(levelPack)[index];

    public static LevelData? GetLevelData(LevelPack levelpack, int id) => Array.Find(GetLevelPackData(levelpack), level => level.ID == id);

    public static LevelData? GetBonusLevelForOrderNumber(LevelPack pack, int orderNumber) =>
        Array.Find(GetLevelPackData(pack), level => level.IsBonusLevel && level.OrderNumber == orderNumber);

    public static void SetCurrentLevelId(int id) => _currentLevelId = id;

    public static LevelData? GetCurrentLevel(LevelPack levelPack) => GetLevelData(levelPack, _currentLevelId);

    public static int GetLevelCount(LevelPack levelpack)
    {
        Init();
        if (_levels.IsNotNullAndHasIndex((int)levelpack)) return _levels[(int)levelpack].Length;
        D.LogError("Unknown levelpack! " + levelpack);
        return 0;
    }

    /// <summary>Whether the normal level of an order number is locked.</summary>
    public static bool IsLevelLocked(LevelPack levelpack, int orderNumber)
    {
        List<LevelData> levels = GetNormalLevelsInPack(levelpack);
        while (levels.IsNotNullAndHasIndex(orderNumber - 1) && levels[orderNumber - 1].IsMissing) orderNumber--;
        return GetHighestLevelOpen(levelpack) < orderNumber;
    }

    /// <summary>A bonus level opens when the level before it is done.</summary>
    public static bool IsLevelLocked(LevelPack levelpack, LevelData level) =>
        level.IsMissing || IsLevelLocked(levelpack, level.OrderNumber + (level.IsBonusLevel ? 1 : 0));

    public static int GetStarsForLevel(LevelPack levelPack, int id) => LevelDataManager.Instance!.GetStarsFromLevel(id);

    /// <summary>Stores stars and pays for them, if they are more than before.</summary>
    public static void SetStarsForLevel(LevelPack levelPack, int id, int stars)
    {
        if (GetStarsForLevel(levelPack, id) < stars) LevelDataManager.Instance!.SetStarsFromLevel(id, stars);
    }

    /// <summary>A level is done: opens the next one, which the player finds chosen on the next visit.</summary>
    public static void UpdateHighestLevelOpen(LevelPack pack, int orderNumber)
    {
        if (GetHighestLevelOpen(pack) < orderNumber + 1)
        {
            _highestLevelsOpen[(int)pack] = orderNumber + 1;
            SaveProgress();
        }

        LevelData? next = GetNormalLevelsInPack(pack).Find(level => level.OrderNumber > orderNumber && !level.IsMissing);
        if (next is not null) PlayerPrefsHelper.SetLastPackLevelOpened(pack, next.ID);
    }

    /// <summary>Finds out from the save how far the packs are open.</summary>
    public static void RefreshUnlockedLevels()
    {
        Init();
        int[] saved = LocalDataManager.Instance?.LevelPackUnlockProgress ?? [];
        _highestLevelsOpen = [.. Packs.Select(pack => saved.IsNotNullAndHasIndex((int)pack) ? saved[(int)pack] : 0)];
        SetHighestLevelReached();
    }

    /// <summary>Opens what follows levels that have stars.</summary>
    public static void SetHighestLevelReached()
    {
        Init();
        foreach (LevelPack pack in Packs)
        {
            foreach (LevelData level in _levels[(int)pack])
            {
                if (level.GetStars() > 0) _highestLevelsOpen[(int)pack] = Math.Max(_highestLevelsOpen[(int)pack], level.OrderNumber + 1);
            }
        }

        SaveProgress();
    }

    public static void SaveProgress()
    {
        Init();
        if (LocalDataManager.Instance is { } save && !_highestLevelsOpen.SequenceEqual(save.LevelPackUnlockProgress))
        {
            save.LevelPackUnlockProgress = [.. _highestLevelsOpen];
        }
    }

    /// <summary>For developers, and forgotten unless something else is saved.</summary>
    public static void OverrideHighestLevelUnlocked(LevelPack levelpack, int amount)
    {
        Init();
        _highestLevelsOpen[(int)levelpack] = amount;
    }

    /// <summary>For developers.</summary>
    public static void UnlockAllLevels(LevelPack pack)
    {
        OverrideHighestLevelUnlocked(pack, GetLevelCount(pack));
        SaveProgress();
    }

    /// <summary>For developers.</summary>
    public static void LockAllLevels(LevelPack pack)
    {
        OverrideHighestLevelUnlocked(pack, 0);
        SaveProgress();
    }

    /// <summary>For developers: a level is done with so many stars.</summary>
    public static void OnLevelCompleted(LevelPack levelPack, LevelData data, int stars)
    {
        SetStarsForLevel(levelPack, data.ID, stars);
        OverrideHighestLevelUnlocked(levelPack, Math.Max(GetHighestLevelOpen(levelPack), data.OrderNumber + 1));
        SaveProgress();
    }

    private static int GetHighestLevelOpen(LevelPack pack)
    {
        Init();
        return _highestLevelsOpen[(int)pack];
    }

    /// <summary>The lists of levels that are played and opened apart from each other. Lists of packs are in this order.</summary>
    public enum LevelPack
    {
        MainLevels = 0,
        Brasshaven = 1,
    }
}
