/*
 * Finds the level ahead of or behind a given one, in the main list or in a pack, under a choice of
 * filters. In the main list the id becomes a level, and its order number is where the walk starts.
 * Without a filter, only missing levels are stepped over; a jump repeats that step, and the other
 * filters search with FindNext or FindPrevious, which look at bonus levels too. Packs take a path
 * of their own through WalkPack, one loop for all filters.
 */
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;
using static Korvalo.Game.Data.Catalogue.LevelPackManager;

namespace Korvalo.Game.Data.Catalogue;

/// <content>The way from level to level, by id; -1 stands where there is none.</content>
public sealed partial class LevelDataManager
{
    /// <summary>How many levels <see cref="LevelSelectFilter.JumpLevels"/> passes at a time.</summary>
    private const int JumpLength = 10;

    /// <summary>
    /// Without a filter the result can be a locked level. An unknown id starts the walk at the
    /// first level, because GetLevelData falls back to that.
    /// </summary>
    public int GetNextMainLevelIDfromID(int levelID, LevelSelectFilter filter = LevelSelectFilter.NoFilter)
    {
        LevelData level = GetLevelData(levelID);
        return filter switch
        {
            LevelSelectFilter.NoFilter => GetIndexFromOrderNumber(Step(level.OrderNumber, 1)),
            LevelSelectFilter.JumpLevels => JumpAhead(level.OrderNumber),
            _ => FindNext(level, filter)?.ID ?? -1,
        };
    }

    /// <summary>The level before this one. It takes and gives ids like its counterpart.</summary>
    public int GetPreviousMainLevelIndexFromIndex(int levelID, LevelSelectFilter filter = LevelSelectFilter.NoFilter)
    {
        LevelData level = GetLevelData(levelID);
        return filter switch
        {
            LevelSelectFilter.NoFilter => GetIndexFromOrderNumber(Step(level.OrderNumber, -1)),
            LevelSelectFilter.JumpLevels => JumpBack(level.OrderNumber),
            _ => FindPrevious(level, filter)?.ID ?? -1,
        };
    }

    /// <summary>The next level that a filter lets through, or the previous one.</summary>
    public LevelData? FindNeighbour(int levelID, bool isNext, LevelSelectFilter filter)
    {
        int found = isNext ? GetNextMainLevelIDfromID(levelID, filter) : GetPreviousMainLevelIndexFromIndex(levelID, filter);
        // -1 must be caught here, as GetLevelData would answer it with the first level.
        return found < 0 ? null : GetLevelData(found);
    }

    public int GetNextPackLevelIDFromID(LevelPack pack, int levelID, LevelSelectFilter filter = LevelSelectFilter.NoFilter) =>
        WalkPack(pack, levelID, 1, filter);

    public int GetPreviousPackLevelIDFromID(LevelPack pack, int levelID, LevelSelectFilter filter = LevelSelectFilter.NoFilter) =>
        WalkPack(pack, levelID, -1, filter);

    /// <summary>The normal levels to show: all of them, those without three stars, or for all other filters those without any.</summary>
    public List<LevelData> GetLevelDataAccordingToFilter(LevelSelectFilter filter = LevelSelectFilter.NoFilter) => filter switch
    {
        LevelSelectFilter.NoFilter => NormalLevels.FindAll(static level => !level.IsMissing),
        LevelSelectFilter.LevelStars => NormalLevels.FindAll(static level => !level.IsMissing && level.GetStars() < 3),
        _ => NormalLevels.FindAll(static level => !level.IsMissing && level.GetStars() == 0),
    };

    /// <summary>
    /// Locks are left to the callers. JumpLevels lets all levels through, since a jump is a matter
    /// of how many are passed. A level without collectibles fails SecretCollectibles, as 0 &lt; 0
    /// is false.
    /// </summary>
    private static bool Passes(LevelData level, LevelSelectFilter filter) => filter switch
    {
        LevelSelectFilter.NoFilter or LevelSelectFilter.JumpLevels => true,
        LevelSelectFilter.LevelCompletion => level.GetStars() == 0,
        LevelSelectFilter.LevelStars => level.GetStars() < 3,
        LevelSelectFilter.SecretCollectibles =>
            SecretCollectibleManager.GetAmountOfSecretCollectiblesCollectedInLevel(level.ID) < level.NumberOfSecretCollectibles,
        LevelSelectFilter.Perfection => !level.IsLevelPerfected(),
        LevelSelectFilter.Challenges => !ChallengeProgress.AreAllChallengesCompletedInData(level.ID),
        _ => throw new ArgumentOutOfRangeException(nameof(filter), filter, "Unknown LevelSelectFilter value"),
    };

    private static bool IsOpenAndPasses(LevelData? level, LevelSelectFilter filter) =>
        level is not null && !level.IsLocked() && Passes(level, filter);

    /// <summary>
    /// The step, 1 or -1, goes by places in the pack's array. Levels that are passed over don't
    /// count towards a jump, and a jump that runs out gives the last level it found: with 4 fitting
    /// levels ahead, the fourth. An id that isn't in the pack gives -1.
    /// </summary>
    private static int WalkPack(LevelPack pack, int levelID, int step, LevelSelectFilter filter)
    {
        LevelData[] levels = LevelPackManager.GetLevelPackData(pack);
        int start = Array.FindIndex(levels, level => level.ID == levelID);
        if (start < 0) return -1;

        int wanted = filter == LevelSelectFilter.JumpLevels ? JumpLength : 1;
        int found = -1;
        for (int i = start + step; wanted > 0 && i >= 0 && i < levels.Length; i += step)
        {
            LevelData level = levels[i];
            if (level.IsBonusLevel || level.IsMissing || LevelPackManager.IsLevelLocked(pack, level.OrderNumber) || !Passes(level, filter)) continue;
            found = level.ID;
            wanted--;
        }

        return found;
    }

    /// <summary>The order number of the normal level that comes next or before, past all that are missing.</summary>
    private int Step(int order, int step)
    {
        // Moves at least once and can end outside the list, at -1 or at Count, so callers have to
        // check the result. If place 5 is missing, a step of 1 from 4 gives 6.
        do order += step;
        while (NormalLevels.IsNotNullAndHasIndex(order) && NormalLevels[order].IsMissing);
        return order;
    }

    private LevelData? FindNext(LevelData level, LevelSelectFilter filter)
    {
        // A bonus level shares the order number of the normal level it follows, so it gets the
        // first look. The index isn't checked: BonusLevels needs an entry for each normal level,
        // null where there is no bonus level.
        if (!level.IsBonusLevel && IsOpenAndPasses(BonusLevels[level.OrderNumber], filter)) return BonusLevels[level.OrderNumber];
        for (int i = level.OrderNumber + 1; i < NormalLevels.Count; i++)
        {
            if (FindAt(i, filter) is { } next) return next;
        }

        return null;
    }

    private LevelData? FindPrevious(LevelData level, LevelSelectFilter filter)
    {
        int before = level.OrderNumber - 1;
        // Going back, a bonus level has its own normal level before it, while a normal level at 5
        // has the bonus level of place 4 before it.
        if (level.IsBonusLevel && IsOpenAndPasses(NormalLevels[level.OrderNumber], filter)) return NormalLevels[level.OrderNumber];
        if (before >= 0 && !level.IsBonusLevel && IsOpenAndPasses(BonusLevels[before], filter)) return BonusLevels[before];
        for (int i = before; i >= 0; i--)
        {
            if (FindAt(i, filter) is { } previous) return previous;
        }

        return null;
    }

    /// <summary>The normal level at a place in the order, or else its bonus level, if that is left to do.</summary>
    private LevelData? FindAt(int order, LevelSelectFilter filter)
    {
        LevelData level = NormalLevels[order];
        // A locked normal level rules out its whole place, bonus level included.
        if (level.IsLocked()) return null;
        if (Passes(level, filter)) return level;
        return IsOpenAndPasses(BonusLevels[order], filter) ? BonusLevels[order] : null;
    }

    /// <summary>Ends at the last open level, if that comes before.</summary>
    private int JumpAhead(int order)
    {
        // Moves only onto open levels. From 12, with 18 locked, the jump ends at 17; if nothing
        // ahead is open, the starting place is kept and -1 isn't given.
        int target = order;
        for (int i = 0; i < JumpLength; i++)
        {
            int next = Step(target, 1);
            // The range comes first, as Step can return Count.
            if (next >= NormalLevels.Count || NormalLevels[next].IsLocked()) break;
            target = next;
        }

        return GetIndexFromOrderNumber(target);
    }

    private int JumpBack(int order)
    {
        int place = order;
        // Steps may run below 0, where Step no longer reads the list: from 3, with none missing,
        // ten steps end at -7, and the first level is taken instead.
        for (int i = 0; i < JumpLength; i++) place = Step(place, -1);
        LevelData target = place < 0 ? GetLevelData(GetFirstLevelID()) : NormalLevels[place];
        if (!target.IsLocked()) return target.ID;
        D.LogError("something unexpected happened with jump 20 filter?");
        return -1;
    }
}
