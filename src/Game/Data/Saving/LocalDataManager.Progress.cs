using Korvalo.Common.Players;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Saving;

/// <content>
/// The player's progress, a property for each key. Keys and kinds of values are those of all saves that players have, so they
/// stay as they are. Lists and the like are live: whoever changes one in place sets the property to have it saved.
/// </content>
public sealed partial class LocalDataManager
{
    /// <summary>The player's id in the account; none before the first login.</summary>
    public string? PlayfabId { get => GetData<string?>("sdofkfksof", null); set => SaveData(value, "sdofkfksof"); }

    /// <summary>Two letters, if the player has one.</summary>
    public string? CountryCode { get => GetData<string?>("maaKoodi", null); set => SaveData(value, "maaKoodi"); }

    /// <summary>Progress from the account is still to be taken over.</summary>
    public bool UsePlayfabData { get => GetData("asdggksnmqwdkasasfdakf", false); set => SaveData(value, "asdggksnmqwdkasasfdakf"); }

    public int Gems { get => GetData("Gems", 0); private set => SaveData(value, "Gems"); }

    /// <summary>All gems ever earned.</summary>
    public int TotalGemsGained { get => GetData("TotalGems", 0); set => SaveData(value, "TotalGems"); }

    public int Coins { get => GetData("Coins", 0); private set => SaveData(value, "Coins"); }

    public int Trophies { get => GetData("perse", 500); set => SaveData(value, "perse"); }

    public int TournamentTickets { get => GetData("TournamentTickets", 0); private set => SaveData(value, "TournamentTickets"); }

    /// <summary>The balance of bike parts.</summary>
    public int Blueprints { get => GetData("BikeParts", 0); private set => SaveData(value, "BikeParts"); }

    /// <summary>All bike parts ever earned.</summary>
    public int TotalBlueprintsGained { get => GetData("TotalBikeParts", 0); set => SaveData(value, "TotalBikeParts"); }

    public int RollsSinceCoinJackpot { get => GetData("asfmvwkfewokfsadcmlasd", 0); set => SaveData(value, "asfmvwkfewokfsadcmlasd"); }

    public int RollsSinceBlueprintJackpot { get => GetData("ppasdasdafkqfbxckcagrw", 0); set => SaveData(value, "ppasdasdafkqfbxckcagrw"); }

    public int LevelRewardsPaid { get => GetData("LevelRewardsPaid", 0); set => SaveData(value, "LevelRewardsPaid"); }

    public int ForcedCoinJackpotLevel { get => GetData("ksdgaaskwevsdvkawjefsdf", 0); set => SaveData(value, "ksdgaaskwevsdvkawjefsdf"); }

    public bool UpgradeTutorialHasBeenSeen { get => GetData("UpgradeTutorialSeen", false); set => SaveData(value, "UpgradeTutorialSeen"); }

    /// <summary>0 is male, 1 is female.</summary>
    public int SelectedBodyType { get => GetData("BodyType", 0); set => SaveData(value, "BodyType"); }

    /// <summary>By level.</summary>
    public int[] LevelStars { get => GetArray<int>("LevelStars"); set => SaveData(value, "LevelStars"); }

    /// <summary>By level of the second round.</summary>
    public int[] LevelStarsSecondRound { get => GetArray<int>("LevelStarsSR"); set => SaveData(value, "LevelStarsSR"); }

    /// <summary>The best time in seconds, by level.</summary>
    public float[] LevelTimes { get => GetArray<float>("LevelTimes"); set => SaveData(value, "LevelTimes"); }

    /// <summary>The best time in seconds, by level of the second round.</summary>
    public float[] LevelTimesSecondRound { get => GetArray<float>("LevelTimesSR"); set => SaveData(value, "LevelTimesSR"); }

    /// <summary>The ids of the challenges done, by level.</summary>
    public Dictionary<int, List<string>>? LevelChallengesCompleted
    {
        get => GetData<Dictionary<int, List<string>>?>("LevelChallengesCompleted", null);
        set => SaveData(value, "LevelChallengesCompleted");
    }

    /// <summary>The ids of the challenges whose reward waits, by level.</summary>
    public Dictionary<int, List<string>> LevelChallengeRewardsUnClaimed
    {
        get => GetOrNew<Dictionary<int, List<string>>>("asdkcxmvowefmsdfvdfhbredht");
        set => SaveData(value, "asdkcxmvowefmsdfvdfhbredht");
    }

    public int[]? PlayerOwnedHeadItems
    {
        get => GetData<int[]?>("PlayerOwnedHeadItems", null);
        set => SaveData(value, "PlayerOwnedHeadItems");
    }

    public int[]? PlayerOwnedChestItems
    {
        get => GetData<int[]?>("PlayerOwnedChestItems", null);
        set => SaveData(value, "PlayerOwnedChestItems");
    }

    public int[]? PlayerOwnedBackItems
    {
        get => GetData<int[]?>("PlayerOwnedBackItems", null);
        set => SaveData(value, "PlayerOwnedBackItems");
    }

    public int[]? PlayerOwnedLegItems
    {
        get => GetData<int[]?>("PlayerOwnedLegItems", null);
        set => SaveData(value, "PlayerOwnedLegItems");
    }

    public int[]? PlayerOwnedHandItems
    {
        get => GetData<int[]?>("PlayerOwnedHandItems", null);
        set => SaveData(value, "PlayerOwnedHandItems");
    }

    public int[]? PlayerOwnedFeetItems
    {
        get => GetData<int[]?>("PlayerOwnedFeetItems", null);
        set => SaveData(value, "PlayerOwnedFeetItems");
    }

    public int[]? PlayerOwnedBikeSkins
    {
        get => GetData<int[]?>("PlayerOwnedBikeSkins", null);
        set => SaveData(value, "PlayerOwnedBikeSkins");
    }

    /// <summary>The item worn in each slot.</summary>
    public int[] PlayerWornItems { get => GetArray("PlayerWornItems", new int[6]); set => SaveData(value, "PlayerWornItems"); }

    /// <summary>The day on which the free item of each slot was last taken.</summary>
    public Dictionary<ItemEquipmentSlot, int> FreeItemDays
    {
        get => GetOrNew<Dictionary<ItemEquipmentSlot, int>>("FreeItemDays");
        set => SaveData(value, "FreeItemDays");
    }

    /// <summary>The skin on each bike.</summary>
    public int[]? PlayerWornBikeItems
    {
        get => GetData<int[]?>("PlayerWornBikeItems", null);
        set => SaveData(value, "PlayerWornBikeItems");
    }

    /// <summary>Items still marked as new.</summary>
    public List<int>? NotificationsForHead
    {
        get => GetData<List<int>?>("NotificationsForHead", null);
        set => SaveData(value, "NotificationsForHead");
    }

    /// <summary>Items still marked as new.</summary>
    public List<int>? NotificationsForTorso
    {
        get => GetData<List<int>?>("NotificationsForTorso", null);
        set => SaveData(value, "NotificationsForTorso");
    }

    /// <summary>Items still marked as new.</summary>
    public List<int>? NotificationsForLegs
    {
        get => GetData<List<int>?>("NotificationsForLegs", null);
        set => SaveData(value, "NotificationsForLegs");
    }

    public bool ShouldInitializeFriendList { get => GetData("sfiseofkosekf", false); set => SaveData(value, "sfiseofkosekf"); }

    public List<FriendListManager.Friend> Friends
    {
        get => GetOrNew<List<FriendListManager.Friend>>("fffisdoaodkoasd");
        set => SaveData(value, "fffisdoaodkoasd");
    }

    public List<string> FriendIdsWithDefaultProfile
    {
        get => GetOrNew<List<string>>("afijfoijaoiefjoi");
        set => SaveData(value, "afijfoijaoiefjoi");
    }

    public List<FriendListManager.FriendlyChallenge> FriendlyChallenges
    {
        get => GetOrNew<List<FriendListManager.FriendlyChallenge>>("challlllllllenge");
        set => SaveData(value, "challlllllllenge");
    }

    public List<FriendListManager.FriendlyChallenge> SentChallengesMatchHistory
    {
        get => GetOrNew<List<FriendListManager.FriendlyChallenge>>("FriendlyMatchHistory");
        set => SaveData(value, "FriendlyMatchHistory");
    }

    public List<FriendListManager.FriendlyChallenge> ReceivedChallengesMatchHistory
    {
        get => GetOrNew<List<FriendListManager.FriendlyChallenge>>("FriendlyMatchHistoryReceived");
        set => SaveData(value, "FriendlyMatchHistoryReceived");
    }

    public LeagueSaveData LeagueSaveData { get => GetOrNew<LeagueSaveData>("leagueSaveData"); set => SaveData(value, "leagueSaveData"); }

    public LeagueHistoryData LeagueHistoryData
    {
        get => GetOrNew<LeagueHistoryData>("LeagueHistoryData");
        set => SaveData(value, "LeagueHistoryData");
    }

    /// <summary>The player's own places of the controls, as JSON.</summary>
    public string InGameUIPositions { get => GetData("InGameUIPositions", ""); set => SaveData(value, "InGameUIPositions"); }

    public DateTime LeagueProtectionEnds
    {
        get => GetData("ProtectionEnds", new DateTime(2025, 4, 1));
        set => SaveData(value, "ProtectionEnds");
    }

    public bool HasUnfinishedLeagueMatch { get => GetData("oasdkoasdadn", false); set => SaveData(value, "oasdkoasdadn"); }

    public Dictionary<int, bool>? LevelProgressRewardsClaimed
    {
        get => GetData<Dictionary<int, bool>?>("LevelRewardsClaimed", null);
        set => SaveData(value, "LevelRewardsClaimed");
    }

    /// <summary>Chests that are still to be opened, the next one first.</summary>
    public List<BoxData> WaitingChests { get => GetOrNew<List<BoxData>>("WaitingChests"); set => SaveData(value, "WaitingChests"); }

    public int[] LevelPackUnlockProgress
    {
        get => GetArray<int>("LevelPackUnlockProgress");
        set => SaveData(value, "LevelPackUnlockProgress");
    }

    /// <summary>The bikes whose gem for three stars is paid, by level.</summary>
    public Dictionary<string, string>? LevelGemRewards
    {
        get => GetData<Dictionary<string, string>?>("LevelGemRewards", null);
        set => SaveData(value, "LevelGemRewards");
    }

    public Dictionary<string, string>? LevelGemRewardsTwoStar
    {
        get => GetData<Dictionary<string, string>?>("LevelGemRewardsTwoStar", null);
        set => SaveData(value, "LevelGemRewardsTwoStar");
    }

    public Dictionary<string, string>? LevelGemRewardsOneStar
    {
        get => GetData<Dictionary<string, string>?>("LevelGemRewardsOneStar", null);
        set => SaveData(value, "LevelGemRewardsOneStar");
    }

    /// <summary>Upgrades of an older kind, by bike.</summary>
    public Dictionary<int, int> BikeUpgradeLevels
    {
        get => GetOrNew<Dictionary<int, int>>("BikeUpgradeLevels");
        set => SaveData(value, "BikeUpgradeLevels");
    }

    /// <summary>By bike.</summary>
    public Dictionary<int, BikeUpgradeLevel> NewBikeUpgradeLevels
    {
        get => GetOrNew<Dictionary<int, BikeUpgradeLevel>>("NewBikeUpgradeLevels");
        set => SaveData(value, "NewBikeUpgradeLevels");
    }

    public Dictionary<string, string> PvPWinLossData
    {
        get => GetOrNew<Dictionary<string, string>>("winLossData");
        set => SaveData(value, "winLossData");
    }

    public GlobalSettings.SeasonalEvent LastSeasonalEventShopOpened
    {
        get => GetData("LastSeasonalEventNotif", GlobalSettings.SeasonalEvent.None);
        set => SaveData(value, "LastSeasonalEventNotif");
    }

    public EventProgressData EventProgressData
    {
        get => GetOrNew<EventProgressData>("eventProgressData");
        set => SaveData(value, "eventProgressData");
    }

    /// <summary>A race of the event has begun, and nobody knows yet how it ends.</summary>
    public bool HasUnfinishedEventRace { get => GetData("HasUnfinishedEventRace", false); set => SaveData(value, "HasUnfinishedEventRace"); }

    /// <summary>How the last matches of the league ended, packed.</summary>
    public string RankedMatchHistory { get => GetData("RankedMatchHistory2", ""); set => SaveData(value, "RankedMatchHistory2"); }

    /// <summary>The version of the game that last looked for updates.</summary>
    public float UpdateVersionAgreedUpon { get => GetData("verasdkassd", 0f); set => SaveData(value, "verasdkassd"); }

    public int PlayerExperience { get => GetData("PlayerExperience", 0); set => SaveData(value, "PlayerExperience"); }

    public int PlayerLevel
    {
        get => GetData("PlayerLevel", 1);
        set
        {
            SaveData(value, "PlayerLevel");
            LocalProfileProvider.ReportLevel(value);
        }
    }

    /// <summary>Nothing uses it; old saves hold it.</summary>
    public int LastShownPlayerExperience
    {
        get => GetData("LastShownPlayerExperience", 0);
        set => SaveData(value, "LastShownPlayerExperience");
    }

    /// <summary>Nothing uses it; old saves hold it.</summary>
    public int LastShownPlayerLevel { get => GetData("LastShownPlayerLevel", 1); set => SaveData(value, "LastShownPlayerLevel"); }

    /// <summary>The bikes that the player owns. Without any that this game knows, as in a damaged save, it is the first one: no menu opens without a bike.</summary>
    public int[] PlayerBikes
    {
        get => GetArray("dghrghrfh", (int)Bike.Motocross) is var owned && Array.Exists(owned, static bike => bike > 0 && Enum.IsDefined((Bike)bike)) ? owned : [(int)Bike.Motocross];
        set => SaveData(value, "dghrghrfh");
    }

    /// <summary>What the account knows this device by. Empty, it is the device's own id.</summary>
    public string PlayfabCustomID
    {
        get => GetData("jjjjjsad", "") is { Length: > 0 } id ? id : DeviceId;
        set
        {
            // What was exchanged with one account says nothing about whether the progress has grown out of what another one holds.
            if (value != PlayfabCustomID) (AccountProgress, PastProgress) = ("", []);
            SaveData(value, "jjjjjsad");
        }
    }

    /// <summary>A mark of the progress that was last exchanged with the copy outside of this machine; empty if there was none yet.</summary>
    public string CopiedProgress
    {
        get => GetData("CopiedProgress", "");
        set
        {
            SaveData(NotePast(value), "CopiedProgress");
            CopiedExperience = PlayerExperience;
        }
    }

    /// <summary>A mark of the progress that was last exchanged with the account; empty if there was none yet.</summary>
    public string AccountProgress
    {
        get => GetData("AccountProgress", "");
        set
        {
            SaveData(NotePast(value), "AccountProgress");
            AccountExperience = value.Length > 0 ? PlayerExperience : int.MaxValue;
        }
    }

    /// <summary>The player's experience when that copy was last exchanged. Above all others if that never was.</summary>
    public int CopiedExperience { get => GetData("CopiedExperience", int.MaxValue); private set => SaveData(value, "CopiedExperience"); }

    /// <summary>The same for the account. What was only sent doesn't count: another device may have been there before.</summary>
    public int AccountExperience { get => GetData("AccountExperience", int.MaxValue); private set => SaveData(value, "AccountExperience"); }

    /// <summary>Marks of what was exchanged anywhere, the latest last: the progress has grown out of all of it.</summary>
    private string[] PastProgress { get => GetData<string[]>("PastProgress", []); set => SaveData(value, "PastProgress"); }

    public DateTime LastFreeTicketReceivedTime
    {
        get => GetData("lololololooooool", DateTime.MinValue);
        set => SaveData(value, "lololololooooool");
    }

    public DateTime[] DailyTournamentRewardsReceived
    {
        get => GetArray<DateTime>("traalaalaaaaaa");
        set => SaveData(value, "traalaalaaaaaa");
    }

    /// <summary>What the player has won in a tournament and not been paid yet; none without one.</summary>
    public TournamentResult? UnpaidTournament
    {
        get => GetData<TournamentResult?>("UnpaidTournament", null);
        set => SaveData(value, "UnpaidTournament");
    }

    /// <summary>The secrets found, by level.</summary>
    public Dictionary<int, string>? LevelSecretCollectibles
    {
        get => GetData<Dictionary<int, string>?>("LevelSecretCollectibles", null);
        set => SaveData(value, "LevelSecretCollectibles");
    }

    public Dictionary<string, int> SignificantChangeStates
    {
        get => GetOrNew<Dictionary<string, int>>("SignificantChangeStates");
        set => SaveData(value, "SignificantChangeStates");
    }

    public Dictionary<string, string> SignificantChangeQuestions
    {
        get => GetOrNew<Dictionary<string, string>>("SignificantChangeQuestions");
        set => SaveData(value, "SignificantChangeQuestions");
    }

    /// <summary>Codes that the player has entered and nobody has answered yet, each with the id of its call.</summary>
    public Dictionary<string, string> UnansweredCodes
    {
        get => GetOrNew<Dictionary<string, string>>("UnansweredCodes");
        set => SaveData(value, "UnansweredCodes");
    }

    /// <summary>Stars in the levels of a pack. Nothing uses it; old saves may hold it.</summary>
    public Dictionary<int, int> GetLevelPackStars(int packIndex) => GetOrNew<Dictionary<int, int>>(GetPackStarsKey(packIndex));

    public void SetLevelPackStars(int packIndex, Dictionary<int, int> data) => SaveData(data, GetPackStarsKey(packIndex));

    private static string GetPackStarsKey(int packIndex) => $"LevelPackStars_{packIndex}";
}
