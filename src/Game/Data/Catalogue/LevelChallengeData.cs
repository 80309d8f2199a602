using Korvalo.Engine.Content;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>The challenges that each level offers.</summary>
public sealed class LevelChallengeData : DataAsset
{
    /// <summary>Each level stands here once, or not at all.</summary>
    public List<LevelChallenges> Levels = [];

    /// <summary>The ids of a level's challenges, easiest first; none for a level without any.</summary>
    public List<string> GetChallengesForLevel(int levelId) =>
        Find(levelId)?.Challenges.ConvertAll(static challenge => challenge.ChallengeId) ?? [];

    /// <summary>The kinds that make up a challenge.</summary>
    public List<LevelChallengeType> GetChallengesInLevelForChallengeSet(int levelId, int challengeSet)
    {
        if (Find(levelId, challengeSet) is { } challenge) return challenge.GetTypes();
        ReportMissing(levelId, challengeSet);
        return [];
    }

    /// <summary>The id of a challenge that the level has.</summary>
    public string GetChallengeIDFromIndex(int levelId, int challengeIndex) => Find(levelId)!.Challenges[challengeIndex].ChallengeId;

    /// <summary>Which of a level's challenges has an id; -1 if none has.</summary>
    public int GetChallengeIndexFromId(int levelId, string challengeId) => GetChallengesForLevel(levelId).IndexOf(challengeId);

    /// <summary>The bike that a challenge is ridden on, if it asks for one.</summary>
    public Bike GetChallengeBike(int levelId, int challengeSet)
    {
        if (challengeSet < 0 || challengeSet >= Find(levelId)?.Challenges.Count) return Bike.Null;
        if (Find(levelId, challengeSet)?.FindBike() is { } bike) return bike;
        ReportMissing(levelId, challengeSet);
        return Bike.Null;
    }

    /// <summary>The bike that the challenge picked for the coming run is ridden on, if it asks for one.</summary>
    public Bike GetSpecificBikeIfActiveChallenge(int levelId) =>
        Find(levelId, LevelChallengeController.SelectedChallengeIndex)?.FindBike() ?? Bike.Null;

    public int GetTotalCountOfChallenges() => Levels.Sum(static level => level.Challenges.Count);

    /// <summary>The numbers of the kinds that a player has to have done to be master of them all.</summary>
    public HashSet<int> GetAllUsedChallengeTypeIDs() => [.. Enumerable.Range(0, (int)LevelChallengeType.LimitedLives + 1)];

    protected override void OnLoaded()
    {
        foreach (LevelChallenges level in Levels)
        {
            if (Find(level.LevelId) != level) D.LogError($"Duplicate level ID {level.LevelId} in {this}", this);
        }
    }

    private static void ReportMissing(int levelId, int challengeSet) => D.LogError($"Challenge not found for {levelId} at {challengeSet}");

    private LevelChallenges? Find(int levelId) => Levels.Find(level => level.LevelId == levelId);

    private ChallengeEntry? Find(int levelId, int challengeSet) =>
        Find(levelId) is { } level && level.Challenges.IsNotNullAndHasIndex(challengeSet) ? level.Challenges[challengeSet] : null;

    public sealed class ChallengeEntry
    {
        /// <summary>The numbers of its kinds, as "3_12". Saves know it by this.</summary>
        public string ChallengeId = "";

        public List<LevelChallengeMetaData> MetaDatas = [];

        internal List<LevelChallengeType> GetTypes() => [.. ChallengeId.Split('_').Select(Enum.Parse<LevelChallengeType>)];

        public Bike? FindBike() => MetaDatas.OfType<SpecificBikeChallengeMetaData>().FirstOrDefault()?.Bike;
    }

    /// <summary>What one level offers, easiest first.</summary>
    public sealed class LevelChallenges
    {
        /// <summary>For designers.</summary>
        public string InspectorName = "";

        public int LevelId;
        public List<ChallengeEntry> Challenges = [];
    }
}
