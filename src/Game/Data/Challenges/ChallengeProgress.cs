/*
 * Keeps two saved lists of challenge ids per level: those won, and those whose reward is still to
 * be paid. SaveChallengeCompletedToLocalData adds a win to both and then moves the achievements
 * on; the queries read only the first list, and GiveChallengeRewards empties the second. Levels
 * supplies the ids and counts, so LevelDataManager must exist before most of these calls.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Challenges;

/// <summary>Which challenges the player has won, and what they pay.</summary>
public static partial class ChallengeProgress
{
    private const string MasterOfChallenges = "achievement_master_of_challenges";

    /// <summary>Those that come by the number of challenges.</summary>
    private static readonly string[] CountedAchievements =
        ["achievement_the_challenger", "achievement_getting_the_hang_of_this", "achievement_bring_it_on"];

    private static LevelDataManager Levels => LevelDataManager.Instance!;

    /// <summary>
    /// Without a save this is a new, empty dictionary: queries then find nothing won, and anything
    /// added would be lost. Methods that write therefore check for the save first and assign the
    /// dictionary back afterwards.
    /// </summary>
    private static Dictionary<int, List<string>> Completed => LocalDataManager.Instance?.LevelChallengesCompleted ?? [];

    public static string GetChallengeId(int level, int index) => Levels.LevelChallengeData.GetChallengeIDFromIndex(level, index);

    public static bool IsChallengeCompletedInData(int level, int index) =>
        Completed.TryGetValue(level, out List<string>? done) && done.Contains(GetChallengeId(level, index));

    /// <summary>True as well for a level without challenges.</summary>
    public static bool AreAllChallengesCompletedInData(int level) =>
        Enumerable.Range(0, Levels.GetLevelData(level).GetChallengeCount()).All(index => IsChallengeCompletedInData(level, index));

    /// <summary>
    /// Counting levels is enough, since AddTo makes a level's list only when it also puts an id in
    /// it.
    /// </summary>
    public static bool HasCompletedAnyChallenge() => Completed.Count > 0;

    public static int GetCompletedChallengesCount() => Completed.Values.Sum(static done => done.Count);

    public static int GetTotalCountOfChallenges() => Levels.LevelChallengeData.GetTotalCountOfChallenges();

    /// <summary>Whether the player has won every kind that masters must have won.</summary>
    public static bool IsEachTypeOfChallengeCompleted()
    {
        HashSet<int> missing = Levels.LevelChallengeData.GetAllUsedChallengeTypeIDs();
        // An id is made of type numbers joined by '_', so winning "3_12" strikes off both 3 and
        // 12. A part that isn't a number makes int.Parse throw.
        missing.ExceptWith(Completed.Values.SelectMany(static done => done).SelectMany(static id => id.Split('_')).Select(int.Parse));
        return missing.Count == 0;
    }

    /// <summary>The player has won one of a level's challenges. Its reward waits in the menu.</summary>
    public static void SaveChallengeCompletedToLocalData(int level, int index)
    {
        if (LocalDataManager.Instance is not { } save) return;
        if (index < 0 || index >= Levels.GetLevelData(level).GetChallengeCount())
        {
            D.LogError($"Level {level} has no challenge {index} by the list of challenges, so it can't be kept.");
            return;
        }

        string id = GetChallengeId(level, index);
        Dictionary<int, List<string>> completed = Completed;
        // A challenge won before stops here, so riding it again brings neither a second reward nor
        // more progress.
        if (!AddTo(completed, level, id)) return;
        save.LevelChallengesCompleted = completed;

        Dictionary<int, List<string>> unclaimed = save.LevelChallengeRewardsUnClaimed;
        bool isNew = AddTo(unclaimed, level, id);
        save.LevelChallengeRewardsUnClaimed = unclaimed;
        if (!isNew) return;
        // Both achievement checks read the saved wins, so they have to come after the new win is
        // stored above.
        if (IsEachTypeOfChallengeCompleted()) AchievementManager.AchievementProgressed(MasterOfChallenges);
        foreach (string achievement in CountedAchievements) AchievementManager.SetAchievementProgress(achievement, GetCompletedChallengesCount());
    }

    /// <summary>For developers: counts all challenges of a level as won, without rewards.</summary>
    public static void CHEAT_CompleteChallengesInLevel(int lvlId)
    {
        if (LocalDataManager.Instance is not { } save) return;
        Dictionary<int, List<string>> completed = Completed;
        // Only the list of wins is filled. A challenge marked here counts as won before, so really
        // winning it later pays nothing.
        foreach (string id in Levels.LevelChallengeData.GetChallengesForLevel(lvlId)) AddTo(completed, lvlId, id);
        save.LevelChallengesCompleted = completed;
    }

    /// <returns>Whether it wasn't there.</returns>
    private static bool AddTo(Dictionary<int, List<string>> lists, int level, string id)
    {
        if (!lists.TryGetValue(level, out List<string>? list)) lists[level] = list = [];
        if (list.Contains(id)) return false;
        list.Add(id);
        return true;
    }
}
