using Korvalo.Engine.Content;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Forge.Levels;

/// <summary>The challenges of all levels, as menus know them before a level is loaded. The levels' own files hold the rules.</summary>
public static class ChallengeList
{
    public const string File = "data/challenges.json";

    /// <summary>What a design asks for, with the numbers that are known only once the level has been ridden.</summary>
    public static List<LevelMetaData.LevelChallengeSet> MakeSets(LevelDesign design, StarTimes times) =>
    [
        .. design.Challenges.Select((rules, place) => new LevelMetaData.LevelChallengeSet
        {
            Set = $"{(LevelMetaData.ChallengeSet)place}", ID = GetId(rules), Challenges = rules.ConvertAll(rule => Settle(rule.Copy(), times)),
        }),
    ];

    /// <summary>Lists a level's challenges, in place of those that it had.</summary>
    public static void Write(AssetStore assets, LevelDesign design)
    {
        LevelChallengeData list = new AssetStore().Load<LevelChallengeData>(File);
        list.Levels.RemoveAll(level => level.LevelId == design.Id);
        if (design.Challenges.Count > 0) list.Levels.Add(Describe(design));

        // By number, so that people who make levels at the same time seldom change the same lines.
        list.Levels.Sort(static (one, other) => one.LevelId.CompareTo(other.LevelId));
        new ContentWriter(assets).WriteData(File, list);
    }

    /// <summary>Saves know a challenge by this.</summary>
    private static string GetId(List<LevelChallenge> rules) => string.Join('_', rules.Select(static rule => (int)rule.Type));

    private static LevelChallengeData.LevelChallenges Describe(LevelDesign design) => new()
    {
        InspectorName = design.Name,
        LevelId = design.Id,
        Challenges = design.Challenges.ConvertAll(static rules => new LevelChallengeData.ChallengeEntry
        {
            ChallengeId = GetId(rules),
            MetaDatas = [.. rules.OfType<SpecificBikeChallenge>().Select(static rule => new SpecificBikeChallengeMetaData { Bike = rule.Bike })],
        }),
    };

    private static LevelChallenge Settle(LevelChallenge rule, StarTimes times)
    {
        if (rule is TimeLimitChallenge { TimeLimit: 0f } clock) clock.TimeLimit = times.Three;
        rule.OnValidate();
        return rule;
    }
}
