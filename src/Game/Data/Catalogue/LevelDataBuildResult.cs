using System.Globalization;
using Korvalo.Engine.Content;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>The catalogue of the main list: its levels, followed by a copy for the second round of each that has missions.</summary>
public sealed class LevelDataBuildResult
{
    public LevelData[] AllLevels = [];

    /// <summary>All levels that are no bonus levels: the place in this list is the order number.</summary>
    public List<LevelData> NormalLevels = [];

    /// <summary>For each normal level, the bonus level that follows it, if one does.</summary>
    public List<LevelData?> BonusLevels = [];

    public Dictionary<int, LevelData> LevelsById = [];

    /// <summary>Makes the catalogue from the list's text, on any thread. Without a text it is empty.</summary>
    /// <exception cref="InvalidDataException">The list is damaged.</exception>
    internal static LevelDataBuildResult Build(string? json)
    {
        if (json is null) return new LevelDataBuildResult();
        LevelData[] levels = Parse(json);
        return Build(levels, Array.Exists(levels, static level => level.Missions is { HasMissions: true }) ? Parse(json) : []);
    }

    /// <param name="levels">The main list.</param>
    /// <param name="copies">The same once more, as objects of their own.</param>
    /// <inheritdoc cref="Build(string)"/>
    internal static LevelDataBuildResult Build(LevelData[] levels, LevelData[] copies)
    {
        if (levels.Length == 0) throw new InvalidDataException("The list of levels is empty.");
        foreach (LevelData level in levels.Concat(copies))
        {
            level.Missions ??= new();
            level.AnalyticsLevelCode = level.LevelCode;
        }

        var result = new LevelDataBuildResult { AllLevels = [.. levels, .. MakeSecondRound(copies, levels[^1].OrderNumber)] };
        foreach (LevelData level in result.AllLevels) result.Add(level);
        return result;
    }

    /// <inheritdoc cref="LevelData.LookForFiles"/>
    internal LevelDataBuildResult LookForFiles(AssetStore assets)
    {
        LevelData.LookForFiles(AllLevels, assets);
        return this;
    }

    private static LevelData[] Parse(string json) =>
        JsonHelpers.DeserializeObject<LevelData[]>(json) ?? throw new InvalidDataException("The list of levels can't be read.");

    /// <summary>The second round is played after the last level of the first.</summary>
    private static IEnumerable<LevelData> MakeSecondRound(LevelData[] copies, int order)
    {
        foreach (LevelData level in copies)
        {
            if (!level.Missions.HasMissions) continue;
            if (!level.IsBonusLevel) order++;
            level.OrderNumber = order;
            level.ID += LevelDataManager.SecondRoundLevelIndexOffset;
            if (level.Missions.ThreeStarTime > 0f) (level.TargetTimeFor3Stars, level.TargetTimeFor2Stars) = (level.Missions.ThreeStarTime, level.Missions.TwoStarTime);
            level.LevelCode = (order + 1).ToString(CultureInfo.InvariantCulture) + (level.IsBonusLevel ? "B" : "");
            yield return level;
        }
    }

    private void Add(LevelData level)
    {
        if (!LevelsById.TryAdd(level.ID, level)) throw new InvalidDataException($"Two levels have the id {level.ID}.");
        if (!level.IsBonusLevel)
        {
            NormalLevels.Add(level);
            BonusLevels.Add(null);
        }

        int place = NormalLevels.Count - 1;
        if (level.OrderNumber != place)
        {
            throw new InvalidDataException($"The level {level.ID} has the order number {level.OrderNumber}, but stands at {place}.");
        }

        if (level.IsBonusLevel) BonusLevels[place] = level;
    }
}
