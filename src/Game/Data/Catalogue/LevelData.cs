using Korvalo.Engine.Content;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>A level in the lists of levels, and how far the player is with it. The lists' files hold its fields by their names.</summary>
public sealed class LevelData
{
    /// <summary>A best time above this many seconds means that there is none.</summary>
    private const float LongestTime = 90000f;

    /// <summary>Names the level's file, too, and never changes: saves and drives know levels by it.</summary>
    public int ID;

    /// <summary>The batch in which it was made.</summary>
    public int LevelPackNumber;

    /// <summary>Its place in its list from 0 on. A bonus level has that of the level before it.</summary>
    public int OrderNumber;

    /// <summary>The number that players see.</summary>
    public string LevelCode = "";

    public bool IsBonusLevel;
    public LevelPackManager.LevelPack Pack;
    public string LevelName = "";
    public Theme Theme;
    public Difficulty Difficulty;

    /// <summary>In seconds.</summary>
    public float TargetTimeFor2Stars;

    /// <summary>In seconds.</summary>
    public float TargetTimeFor3Stars;

    public int NumberOfSecretCollectibles;
    public LevelMetaData.SecondRoundLevelMissions Missions = new();

    /// <summary>The code of the first round, in both rounds. Files needn't say it.</summary>
    public string AnalyticsLevelCode = "";

    /// <summary>
    /// It has its place in the list, but the game has no file of it, or the player no access to its round yet. Nobody sees it, and what comes after
    /// it opens with the level before it.
    /// </summary>
    public bool IsMissing
    {
        get => field || (ID >= LevelDataManager.SecondRoundLevelIndexOffset && !PlayerPrefsHelper.HasSecondRoundAccess);
        set;
    }

    /// <summary>Stands for a level where there is none at all.</summary>
    internal static LevelData None { get; } = new() { ID = -1 };

    private static LevelDataManager Levels => LevelDataManager.Instance!;

    /// <summary>Finds out which levels have no file. Both rounds are played in the same ones.</summary>
    internal static void LookForFiles(IEnumerable<LevelData> levels, AssetStore assets)
    {
        foreach (LevelData level in levels)
        {
            string folder = level.Pack == LevelPackManager.LevelPack.MainLevels ? "" : $"{level.Pack}/";
            level.IsMissing = !assets.Has($"levels/{folder}{level.ID % LevelDataManager.SecondRoundLevelIndexOffset}.json");
        }
    }

    /// <summary>Number and name, as players see them.</summary>
    public string GetTitle() => $"{LevelCode} - {LevelName}";

    public bool IsLocked() => Levels.IsLevelLocked(ID);

    public int GetStars() => Levels.GetStarsFromLevel(ID);

    /// <summary>The gems that the bike the player rides can still earn here.</summary>
    public int GetGemReward() => Levels.GetGemRewardLeftInLevelWithCurrentBike(ID);

    /// <summary>The gems that each bike can earn here.</summary>
    public int GetTotalGems() => Levels.GetTotalGemsInLevel(ID);

    /// <summary>"2/3": found, and how many there are.</summary>
    public string GetSecretCollectibleString() =>
        $"{SecretCollectibleManager.GetAmountOfSecretCollectiblesCollectedInLevel(ID)}/{Levels.GetAmountOfSecretCollectiblesInLevel(ID)}";

    /// <summary>The first challenge opens with the level's first star, each other one with the one before it.</summary>
    public bool IsChallengeLocked(int index) => index == 0 ? !Levels.IsLevelCompleted(ID) : !IsChallengeCompleted(index - 1);

    public bool IsChallengeCompleted(int index) => ChallengeProgress.IsChallengeCompletedInData(ID, index);

    /// <summary>In seconds; -1 before the first finish.</summary>
    public float GetPersonalBest() => Levels.GetBestLevelTime(ID) is var time and <= LongestTime ? time : -1f;

    public string GetChallengeDescription(int index) =>
        GetChallengesForLevel() is var challenges && challenges.IsNotNullAndHasIndex(index) ? challenges[index] : "";

    public int GetChallengeCount() => GetChallengesForLevel().Count;

    /// <summary>The kinds that make up one of its challenges.</summary>
    public List<LevelChallengeType> GetChallengeAtIndex(int challengeSet) =>
        Levels.LevelChallengeData.GetChallengesInLevelForChallengeSet(ID, challengeSet);

    /// <summary>The ids of its challenges.</summary>
    public List<string> GetChallengesForLevel() => Levels.LevelChallengeData.GetChallengesForLevel(ID);

    /// <summary>The bike that a challenge is ridden on, if it asks for one.</summary>
    public Bike GetChallengeBike(int challengeSet) => Levels.LevelChallengeData.GetChallengeBike(ID, challengeSet);

    public string GetChallengeRewardText(int challengeIndex)
    {
        Currency currency = GetChallengeRewardCurrency(challengeIndex);
        int amount = ChallengeProgress.GetRewardAmountAtIndex(ID, challengeIndex);
        return Helpers.GetGainString(currency, SponsorTrack.GetBoostedAmount(amount, currency));
    }

    public string GetChallengeID(int challengeIndex) => Levels.LevelChallengeData.GetChallengeIDFromIndex(ID, challengeIndex);

    public bool HasChallengeRewardToClaim(int challengeIndex) =>
        LocalDataManager.Instance is { } save
        && save.LevelChallengeRewardsUnClaimed.TryGetValue(ID, out List<string>? unclaimed)
        && unclaimed.Contains(GetChallengeID(challengeIndex));

    public Currency GetChallengeRewardCurrency(int challengeIndex) => ChallengeProgress.GetRewardCurrencyAtIndex(ID, challengeIndex);

    /// <summary>Three stars, every secret and every challenge.</summary>
    public bool IsLevelPerfected() =>
        GetStars() == 3
        && SecretCollectibleManager.GetAmountOfSecretCollectiblesCollectedInLevel(ID) >= Levels.GetAmountOfSecretCollectiblesInLevel(ID)
        && ChallengeProgress.AreAllChallengesCompletedInData(ID);
}
