/*
 * Carries a player's progress between this device's save and a packed text. On the way out
 * InitializeFromLocalData fills the fields from LocalDataManager and GetJson packs them; on the
 * way back Parse unpacks and checks a text, and SetLocalData writes the fields into the save. Both
 * directions need LocalDataManager.Instance to exist. Writing back is no plain copy: some fields
 * replace what the device holds, some are merged with it and some are skipped when missing, so a
 * new field needs that choice made there too.
 */
using System.Diagnostics.CodeAnalysis;
using Korvalo.Common.Packing;
using Korvalo.Common.Players;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Online.Accounts;

/// <summary>All progress of a player in one record, as it is kept outside of this device, by the names of its fields and in this order.</summary>
public sealed class PlayfabDataSnapshot
{
    public int Gems;
    public int Coins;
    public int Tickets;
    /// <summary>
    /// Null means that the record says nothing of them, and the device's count stays; zero would
    /// overwrite it.
    /// </summary>
    public int? BikeParts;
    public DateTime? LeagueProtectionEnds;
    public int XP;
    public int Level;
    public int Trophies;
    public string? Name;
    /// <summary>
    /// Must be there, as must Items and Bikes: Check refuses a record without it, while a missing
    /// LvlStars2 counts as empty.
    /// </summary>
    public int[]? LvlStars;
    public int[]? LvlStars2;

    /// <summary>Owned items by slot.</summary>
    public int[]?[]? Items;

    public int[]? Bikes;
    public int[]? BikeSkins;
    public int[]? WornBikeSkins;
    public int[]? WornItems;

    /// <summary>By level, a "1" for each one that was found.</summary>
    public Dictionary<int, string>? SecretCollectibles;

    public Dictionary<string, string>? LevelGemRewards;
    public Dictionary<string, string>? LevelGemRewardsTwoStar;
    public Dictionary<string, string>? LevelGemRewardsOneStar;
    public Dictionary<int, int>? BikeUpgradeLevels;
    public Dictionary<int, BikeUpgradeLevel>? NewBikeUpgradeLevels;
    public Dictionary<string, string>? PvPWinLossData;
    public EventProgressData? EventProgressData;
    public LeagueSaveData? LeagueData;
    public LeagueHistoryData? LeagueHistory;
    public Dictionary<int, List<string>>? LevelChallengesCompleted;

    /// <summary>Takes all progress from this device's save.</summary>
    public void InitializeFromLocalData()
    {
        LocalDataManager save = LocalDataManager.Instance!;
        (Gems, Coins, Tickets, BikeParts) = (save.Gems, save.Coins, save.TournamentTickets, save.Blueprints);
        LeagueProtectionEnds = save.LeagueProtectionEnds;
        (XP, Level, Trophies, Name) = (save.PlayerExperience, save.PlayerLevel, save.Trophies, PlayerPrefsHelper.PlayerName);
        (LvlStars, LvlStars2) = (save.LevelStars, save.LevelStarsSecondRound);
        // The position is the slot: SetLocalData reads these six by the same indices, so a changed
        // order would put head items among the chest items.
        Items =
        [
            save.PlayerOwnedHeadItems, save.PlayerOwnedChestItems, save.PlayerOwnedBackItems,
            save.PlayerOwnedLegItems, save.PlayerOwnedHandItems, save.PlayerOwnedFeetItems,
        ];
        (Bikes, BikeSkins, WornBikeSkins, WornItems) = (save.PlayerBikes, save.PlayerOwnedBikeSkins, save.PlayerWornBikeItems, save.PlayerWornItems);
        SecretCollectibles = save.LevelSecretCollectibles;
        LevelGemRewards = save.LevelGemRewards ?? [];
        LevelGemRewardsTwoStar = save.LevelGemRewardsTwoStar ?? [];
        LevelGemRewardsOneStar = save.LevelGemRewardsOneStar ?? [];
        (BikeUpgradeLevels, NewBikeUpgradeLevels, PvPWinLossData) = (save.BikeUpgradeLevels, save.NewBikeUpgradeLevels, save.PvPWinLossData);
        (EventProgressData, LeagueData, LeagueHistory) = (save.EventProgressData, save.LeagueSaveData, save.LeagueHistoryData);
        LevelChallengesCompleted = save.LevelChallengesCompleted ?? [];
    }

    public string GetJson() => StringCompression.Compress(this);

    /// <summary>Reads what <see cref="GetJson"/> has written. Without an error it is whole.</summary>
    /// <exception cref="InvalidDataException">It is damaged. So it is after any other error that <see cref="PlainJson.IsUnreadable"/> knows.</exception>
    public static PlayfabDataSnapshot Parse(string packed)
    {
        // A text that holds only a JSON null gives no object; it skips Check and ends in the
        // exception below.
        PlayfabDataSnapshot? progress = PlainJson.Parse<PlayfabDataSnapshot>(StringCompression.Decompress(packed));
        progress?.Check();
        return progress ?? throw new InvalidDataException("There is no progress in it.");
    }

    /// <summary>Puts it in the place of this device's progress. What was found and painted here is kept besides.</summary>
    /// <exception cref="InvalidDataException">It is damaged; nothing has changed.</exception>
    public void SetLocalData()
    {
        // Runs before the first write, so a damaged record throws while the save is still
        // untouched. It also assures the compiler that Items, LvlStars and Bikes aren't null
        // below.
        Check();
        LocalDataManager save = LocalDataManager.Instance!;
        save.SetCurrency(Gems, Currency.Gems);
        save.SetCurrency(Coins, Currency.Coins);
        save.SetCurrency(Tickets, Currency.Tickets);
        if (BikeParts is { } parts) save.SetCurrency(parts, Currency.BikeParts);
        // A comparison with null is false, so protection is only ever prolonged here, and a record
        // without an end changes nothing.
        if (LeagueProtectionEnds > save.LeagueProtectionEnds) save.LeagueProtectionEnds = LeagueProtectionEnds.Value;
        (save.PlayerExperience, save.PlayerLevel) = (XP, Level);
        // Zero leaves the device's trophies as they are.
        if (Trophies > 0) save.Trophies = Trophies;
        (save.LevelStars, save.LevelStarsSecondRound) = (LvlStars, LvlStars2 ?? []);
        (save.PlayerOwnedHeadItems, save.PlayerOwnedChestItems, save.PlayerOwnedBackItems) = (Items[0], Items[1], Items[2]);
        (save.PlayerOwnedLegItems, save.PlayerOwnedHandItems, save.PlayerOwnedFeetItems) = (Items[3], Items[4], Items[5]);
        save.PlayerBikes = Bikes;
        // Skins are joined without duplicates, the record's first: [1, 2] there and [2, 5] here
        // give [1, 2, 5]. Bikes above are replaced instead.
        if (BikeSkins is not null) save.PlayerOwnedBikeSkins = [.. BikeSkins.Union(save.PlayerOwnedBikeSkins ?? [])];
        if (WornBikeSkins is not null) save.PlayerWornBikeItems = WornBikeSkins;
        if (WornItems is not null) save.PlayerWornItems = WornItems;
        if (SecretCollectibles is not null)
        {
            // Starts from a copy of what the device has, so levels that the record doesn't mention
            // keep their flags.
            Dictionary<int, string> found = new(save.LevelSecretCollectibles ?? []);
            foreach ((int level, string flags) in SecretCollectibles) found[level] = MergeCollectedFlags(found.GetValueOrDefault(level), flags);
            save.LevelSecretCollectibles = found;
        }

        LevelDataManager.Instance?.GetHighestOpenOrderNumber();
        // Here a missing dictionary empties the device's one, unlike the null checks further down,
        // which keep it.
        save.LevelGemRewards = LevelGemRewards ?? [];
        save.LevelGemRewardsTwoStar = LevelGemRewardsTwoStar ?? [];
        save.LevelGemRewardsOneStar = LevelGemRewardsOneStar ?? [];
        save.PvPWinLossData = PvPWinLossData ?? [];
        if (!string.IsNullOrEmpty(Name)) PlayerPrefsHelper.PlayerName = Name;
        save.BikeUpgradeLevels = BikeUpgradeLevels ?? [];
        save.NewBikeUpgradeLevels = NewBikeUpgradeLevels ?? [];
        if (EventProgressData is not null) save.EventProgressData = EventProgressData;
        if (LeagueData is not null) save.LeagueSaveData = LeagueData;
        if (LeagueHistory is not null) save.LeagueHistoryData = LeagueHistory;
        // Stored even when null. The same list then filters the unclaimed rewards: with "a" and
        // "b" unclaimed for level 3 and only "a" completed in the record, "a" remains. A level
        // with nothing left is dropped, and a null list drops them all.
        save.LevelChallengesCompleted = LevelChallengesCompleted;

        // What isn't won there is paid when it is, and not before as well.
        save.LevelChallengeRewardsUnClaimed = save.LevelChallengeRewardsUnClaimed
            .Select(level => (level.Key, Won: level.Value.FindAll(id => LevelChallengesCompleted?.GetValueOrDefault(level.Key)?.Contains(id) == true)))
            .Where(static level => level.Won.Count > 0)
            .ToDictionary(static level => level.Key, static level => level.Won);
        // These two come after the writes above, so what they read from the save is already the
        // new progress.
        LevelDataManager.Instance?.ForceRunSecondRoundMigrationTest();
        LevelPackManager.RefreshUnlockedLevels();
    }

    /// <summary>What was found here or there.</summary>
    public static string MergeCollectedFlags(string? a, string? b)
    {
        // With one side empty the other is returned unchanged, and two nulls give an empty text.
        if (string.IsNullOrEmpty(a)) return b ?? "";
        if (string.IsNullOrEmpty(b)) return a;
        // The result is as long as the longer text; places past the end of the shorter one count
        // as not found. "100" and "01" give "110". Any character but '1' becomes '0'.
        return string.Concat(Enumerable.Range(0, Math.Max(a.Length, b.Length)).Select(i => a.ElementAtOrDefault(i) == '1' || b.ElementAtOrDefault(i) == '1' ? '1' : '0'));
    }

    [MemberNotNull(nameof(Items), nameof(LvlStars), nameof(Bikes))]
    private void Check()
    {
        // Without the dictionary this is false, so only a null entry inside an existing one counts
        // as damage.
        bool lacksUpgrade = NewBikeUpgradeLevels?.ContainsValue(null!) == true;
        // Six slots are the least that SetLocalData indexes. Further ones pass and are ignored,
        // and a slot that is itself null passes too.
        if (Items is not { Length: >= 6 } || LvlStars is null || Bikes is null || lacksUpgrade) throw new InvalidDataException("The progress lacks a part.");
    }
}
