using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <content>Stars, best times, and which levels are open. The save holds them, by id.</content>
public sealed partial class LevelDataManager
{
    public const int NumberOfLevelsCompletedToUnlockSecondRoundLevels = 150;

    /// <summary>The best time of a level that was never finished.</summary>
    private const float NoTime = 999999f;

    /// <summary>Above all order numbers.</summary>
    private const int AllLevels = 1000;

    private const string SkipIndexPreference = "SkipLevelIndex";

    private static readonly string[] StarAchievements =
        ["achievement_rising_star", "achievement_starstruck", "achievement_startastic", "achievement_all_star"];

    private HashSet<int> _replayExistsIds = [];
    private int _highestOpenLevelOrderNumber = -1;

    /// <summary>A developer has opened or closed the second round.</summary>
    public static event Action? SecondRoundToggled;

    /// <summary>
    /// The order number of the last level in the main list that is done or skipped; -1 before the first. The one after it is open.
    /// </summary>
    public int GetHighestOpenLevelNumber() => _highestOpenLevelOrderNumber;

    /// <summary>The player has done a level at some time.</summary>
    public bool HasAnyStars => GetTotalCountOfCollectedStars() > 0;

    /// <summary>From 0 to 3.</summary>
    public int GetStarsFromLevel(int levelID)
    {
        LocalDataManager? save = LocalDataManager.Instance;
        int[]? stars = IsSecondRoundLevel(levelID) ? save?.LevelStarsSecondRound : save?.LevelStars;
        int index = GetSaveIndex(levelID);
        return stars.IsNotNullAndHasIndex(index) ? stars[index] : 0;
    }

    public bool IsLevelCompleted(int levelID) => GetStarsFromLevel(levelID) > 0;

    /// <summary>Stores stars, even if they are fewer than before, and opens the next level.</summary>
    public void SetStarsFromLevel(int levelID, int stars, bool payRewards = true)
    {
        if (LocalDataManager.Instance is not { } save) return;
        if (payRewards) GiveStarProgressReward(levelID, GetStarsFromLevel(levelID), stars);

        if (IsSecondRoundLevel(levelID)) save.LevelStarsSecondRound = Write(save.LevelStarsSecondRound, levelID, stars, 0);
        else save.LevelStars = Write(save.LevelStars, levelID, stars, 0);

        if (stars > 0)
        {
            OpenNextLevel(levelID);
            if (OpenSecondRoundWhenFarEnough() && IsMainLevel(levelID) && GetNextMainLevelIDfromID(levelID) is >= 0 and var next) PlayerPrefsHelper.LastLevelOpened = next;
        }

        int total = GetTotalCountOfCollectedStars();
        foreach (string achievement in StarAchievements) AchievementManager.SetAchievementProgress(achievement, total);
    }

    /// <summary>In seconds; 999999 if the level was never finished.</summary>
    public float GetBestLevelTime(int levelID)
    {
        LocalDataManager? save = LocalDataManager.Instance;
        float[]? times = IsSecondRoundLevel(levelID) ? save?.LevelTimesSecondRound : save?.LevelTimes;
        int index = GetSaveIndex(levelID);
        return times.IsNotNullAndHasIndex(index) && times[index] >= 1f ? times[index] : NoTime;
    }

    /// <summary>Stores a time, whatever the one before was.</summary>
    public void SetNewBestLevelTime(int levelID, float time)
    {
        if (LocalDataManager.Instance is not { } save) return;
        if (IsSecondRoundLevel(levelID)) save.LevelTimesSecondRound = Write(save.LevelTimesSecondRound, levelID, time, NoTime);
        else save.LevelTimes = Write(save.LevelTimes, levelID, time, NoTime);
    }

    /// <summary>A bonus level opens when the level before it is done.</summary>
    public bool IsLevelLocked(int levelID)
    {
        LevelData level = GetLevelData(levelID);
        if (_packLevelLookup.ContainsKey(level.ID)) return LevelPackManager.IsLevelLocked(level.Pack, level);
        if (level.IsMissing) return true;
        int before = level.OrderNumber - (level.IsBonusLevel ? 0 : 1);
        while (before >= 0 && NormalLevels[before].IsMissing) before--;
        return !IsPassed(before);
    }

    /// <summary>
    /// Whether the way has led past a place in the main list. The second round begins behind the places of levels that are still to be made, and who
    /// is there hasn't passed those.
    /// </summary>
    public bool IsPassed(int order) => order <= (IsInSecondRound(_highestOpenLevelOrderNumber) && !IsInSecondRound(order) ? GetLastDoneInFirstRound() : _highestOpenLevelOrderNumber);

    /// <summary>Opens what follows a level, as if it were done.</summary>
    public void SkipLevelWithID(int levelID)
    {
        LevelData level = GetLevelData(levelID);
        if (_packLevelLookup.ContainsKey(level.ID))
        {
            LevelPackManager.UpdateHighestLevelOpen(level.Pack, level.OrderNumber);
            return;
        }

        CompleteLevetAt(level.OrderNumber);

        // Who has passed over a level isn't led back to it.
        if (GetNextMainLevelIDfromID(levelID) is >= 0 and var next) PlayerPrefsHelper.LastLevelOpened = next;
    }

    public void UnlockAllLevels() => CompleteLevetAt(AllLevels);

    /// <summary>Opens the main list up to the level after this order number, for good. What was open stays open.</summary>
    public void CompleteLevetAt(int levelNumber)
    {
        RaiseHighestOpen(levelNumber);
        World.Preferences.Set(SkipIndexPreference, Math.Max(World.Preferences.GetInteger(SkipIndexPreference, levelNumber), levelNumber));
    }

    /// <summary>Locks the main list but for its first two levels. Stars stay.</summary>
    public void ResetHighestUnlockedLevels()
    {
        _highestOpenLevelOrderNumber = 0;
        World.Preferences.Delete(SkipIndexPreference);
    }

    /// <summary>Finds out anew from skips and stars how far the main list is open.</summary>
    public int GetHighestOpenOrderNumber()
    {
        _highestOpenLevelOrderNumber = World.Preferences.GetInteger(SkipIndexPreference, _highestOpenLevelOrderNumber);
        foreach (LevelData level in NormalLevels)
        {
            if (IsLevelCompleted(level.ID)) RaiseHighestOpen(level.OrderNumber);
        }

        return _highestOpenLevelOrderNumber;
    }

    /// <summary>Finds out how far other progress has come that has taken the place of the old one, and leads to a level that is open there.</summary>
    public void FindWayAnew()
    {
        ResetHighestUnlockedLevels();
        GetHighestOpenOrderNumber();
        if (!IsLevelLocked(PlayerPrefsHelper.LastLevelOpened)) return;
        PlayerPrefsHelper.LastLevelOpened = NormalLevels.FindLast(static level => !level.IsLocked())?.ID ?? GetFirstLevelID();
    }

    /// <summary>
    /// Other progress doesn't say which level comes next. If the one that the player was at here has been won there, it is the one behind all
    /// that are won.
    /// </summary>
    public void LeadPastWonLevels()
    {
        if (!IsLevelCompleted(PlayerPrefsHelper.LastLevelOpened) || NormalLevels.FindLast(level => IsLevelCompleted(level.ID)) is not { } last) return;
        if (GetNextMainLevelIDfromID(last.ID) is >= 0 and var next) PlayerPrefsHelper.LastLevelOpened = next;
    }

    /// <summary>Prepares for another save, whose content has taken the place of the old one.</summary>
    public void ForceLoadLevelData()
    {
        GetLevelRewardFromLocalData();
        LevelPackManager.RefreshUnlockedLevels();
    }

    /// <summary>Looks again whether another save gives access to the second round.</summary>
    public void ForceRunSecondRoundMigrationTest()
    {
        PlayerPrefsHelper.HasRunSecondRoundMigrationTest = false;
        BuildNow();
        Callbacks.Raise(SecondRoundToggled, this);
    }

    /// <summary>For developers: opens or closes the second round.</summary>
    public void CHEAT_ToggleSecondRoundAccess()
    {
        PlayerPrefsHelper.HasRunSecondRoundMigrationTest = true;
        PlayerPrefsHelper.HasSecondRoundAccess = !PlayerPrefsHelper.HasSecondRoundAccess;
        BuildNow();
        Callbacks.Raise(SecondRoundToggled, this);
    }

    /// <summary>Whether the player's best drive of a level is kept.</summary>
    public bool DoesLevelHaveReplay(int levelID) => _replayExistsIds.Contains(levelID);

    public void SetLevelHasReplay(int levelID) => _replayExistsIds.Add(levelID);

    public int GetAmountOfLevelsCompleted() => LocalDataManager.Instance?.LevelStars.Count(static stars => stars is > 0 and < 4) ?? 0;

    public int GetTotalCountOfCollectedStars() =>
        LocalDataManager.Instance is { } save ? save.LevelStars.Sum() + save.LevelStarsSecondRound.Sum() : 0;

    /// <summary>The stars that there are to collect.</summary>
    public int GetTotalCountOfStars() =>
        3 * Levels.Concat(_packLevelLookup.Values).Count(static level => !level.IsMissing);

    public int GetTotalCountOfBonusLevelsWith3Stars() => BonusLevels.Count(level => level is not null && GetStarsFromLevel(level.ID) == 3);

    private static int GetSaveIndex(int levelID) =>
        levelID >= SecondRoundLevelIndexOffset ? levelID - SecondRoundLevelIndexOffset : levelID;

    /// <summary>Puts a value in its place, in a longer array where there is none yet.</summary>
    private static T[] Write<T>(T[]? array, int levelID, T value, T fill)
    {
        int index = GetSaveIndex(levelID);
        array = FormatArray(array, index + 1, fill);
        array[index] = value;
        return array;
    }

    private static T[] FormatArray<T>(T[]? array, int minimumLength, T fill)
    {
        if (array is null) return new T[minimumLength];
        if (array.Length >= minimumLength) return array;
        return [.. array, .. Enumerable.Repeat(fill, minimumLength - array.Length)];
    }

    private bool IsInSecondRound(int order) => NormalLevels.IsNotNullAndHasIndex(order) && IsSecondRoundLevel(NormalLevels[order].ID);

    private int GetLastDoneInFirstRound()
    {
        int skipped = World.Preferences.GetInteger(SkipIndexPreference, -1);
        return Math.Max(IsInSecondRound(skipped) ? -1 : skipped, NormalLevels.FindLastIndex(level => !IsSecondRoundLevel(level.ID) && IsLevelCompleted(level.ID)));
    }

    private void RaiseHighestOpen(int order) => _highestOpenLevelOrderNumber = Math.Max(_highestOpenLevelOrderNumber, order);

    private void OpenNextLevel(int levelID)
    {
        if (_catalogue.LevelsById.TryGetValue(levelID, out LevelData? level)) RaiseHighestOpen(level.OrderNumber);
        else if (_packLevelLookup.TryGetValue(levelID, out level)) LevelPackManager.UpdateHighestLevelOpen(level.Pack, level.OrderNumber);
    }

    /// <summary>Looks once whether a save that was there before has a second round. After that, levels open it as they are done.</summary>
    private static void CheckSecondRoundAccess()
    {
        if (PlayerPrefsHelper.HasRunSecondRoundMigrationTest) return;
        PlayerPrefsHelper.HasRunSecondRoundMigrationTest = true;
        if (LocalDataManager.Instance is { LevelStarsSecondRound.Length: > 0 }) PlayerPrefsHelper.HasSecondRoundAccess = true;
    }

    /// <returns>Whether this was the time.</returns>
    private bool OpenSecondRoundWhenFarEnough()
    {
        if (PlayerPrefsHelper.HasSecondRoundAccess || !IsFarEnoughForSecondRound()) return false;
        PlayerPrefsHelper.HasSecondRoundAccess = true;
        Callbacks.Raise(SecondRoundToggled, this);
        return true;
    }

    /// <summary>A game with fewer levels opens it when all of them are done.</summary>
    private bool IsFarEnoughForSecondRound()
    {
        int done = GetAmountOfLevelsCompleted();
        return done >= NumberOfLevelsCompletedToUnlockSecondRoundLevels
            || (done > 0 && NormalLevels.TrueForAll(level => level.IsMissing || IsSecondRoundLevel(level.ID) || IsLevelCompleted(level.ID)));
    }
}
