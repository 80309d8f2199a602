using System.Globalization;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <content>
/// What finished levels pay. Coins and parts come with every finish, gems once for each bike: saves keep the letters of the
/// bikes that had them, in one table for each number of stars.
/// </content>
public sealed partial class LevelDataManager
{
    private const int STAR_REWARD_COINS_1 = 120;
    private const int STAR_REWARD_COINS_2 = 300;
    private const int STAR_REWARD_COINS_3 = 600;
    public const int STAR_REWARD_BLUEPRINTS = 10;

    /// <summary>What a finish without a new star pays of the coins for three.</summary>
    public const int REPLAY_REWARD_PERCENT = 30;

    public const float BONUS_LEVEL_COIN_MULTIPLIER = 1.5f;

    /// <summary>A normal level has one gem for each bike, a bonus level one for each star.</summary>
    private const int BONUS_LEVEL_REWARD_GEMS_3STAR = 3;

    private const string SecondRoundMark = "v2";

    /// <summary>What the latest run has paid.</summary>
    public LevelRewardBreakdown LastLevelRewards { get; private set; } = new();

    private static string BikeLetter => BikeDataManager.Instance!.GetCurrenBikeGemRewardIdentifier();

    /// <summary>The coins that a level has paid in all to whom it has given so many stars.</summary>
    public static int GetCumulativeStarCoins(int stars) => stars switch
    {
        <= 0 => 0,
        1 => STAR_REWARD_COINS_1,
        2 => STAR_REWARD_COINS_2,
        _ => STAR_REWARD_COINS_3,
    };

    /// <summary>The latest payment, for whoever shows it; after that there is none.</summary>
    public LevelRewardBreakdown ConsumeLastLevelRewards()
    {
        LevelRewardBreakdown rewards = LastLevelRewards;
        LastLevelRewards = new LevelRewardBreakdown();
        return rewards;
    }

    /// <summary>The later packs pay more.</summary>
    public float GetLevelRewardMultiplier(int levelID) => GetLevelData(levelID).Pack == LevelPackManager.LevelPack.Brasshaven ? 2f : 1f;

    /// <summary>Pays parts and coins for a finished run: for new stars, or less where there are none.</summary>
    public void GiveStarProgressReward(int levelID, int previousStars, int newStars)
    {
        LastLevelRewards = new LevelRewardBreakdown();
        if (newStars <= 0 || LocalDataManager.Instance is null) return;
        SponsorTrack.CountLevelReward();

        float packFactor = GetLevelRewardMultiplier(levelID);
        Pay(Math.Max(1, Round(STAR_REWARD_BLUEPRINTS * packFactor)), Currency.BikeParts, allowJackpot: true);

        float factor = packFactor * (GetIsBonusLevel(levelID) ? BONUS_LEVEL_COIN_MULTIPLIER : 1f);
        bool isReplay = previousStars >= newStars;
        float coins = isReplay
            ? factor * STAR_REWARD_COINS_3 * REPLAY_REWARD_PERCENT / 100f
            : factor * (GetCumulativeStarCoins(newStars) - GetCumulativeStarCoins(previousStars));
        Pay(Round(coins), Currency.Coins, allowJackpot: !isReplay);
    }

    /// <summary>Pays the gems that the bike the player rides hasn't had for so many stars.</summary>
    public void GiveLevelRewardToPlayer(int levelID, bool isBonus, int stars)
    {
        if (LocalDataManager.Instance is not { } save) return;
        GetLevelRewardFromLocalData();
        Dictionary<string, string> three = save.LevelGemRewards!, two = save.LevelGemRewardsTwoStar!, one = save.LevelGemRewardsOneStar!;
        string key = GetGemKey(levelID);
        string letter = BikeLetter;

        // A better finish brings the gems of the lesser ones along.
        int gems = (isBonus, stars) switch
        {
            (true, 1) => Mark(one, key, letter),
            (true, 2) => Mark(two, key, letter) is var gem and > 0 ? gem + Mark(one, key, letter) : 0,
            (true, _) => Mark(three, key, letter) is var gem and > 0 ? gem + Mark(two, key, letter) + Mark(one, key, letter) : 0,
            _ => Mark(three, key, letter),
        };
        gems *= (int)GetLevelRewardMultiplier(levelID);
        if (gems > 0)
        {
            save.ModifyCurrency(gems, Currency.Gems);
            LastLevelRewards.AddUnboosted(Currency.Gems, gems);
            (save.LevelGemRewards, save.LevelGemRewardsTwoStar, save.LevelGemRewardsOneStar) = (three, two, one);
        }
    }

    /// <summary>The gems that the bike the player rides can still earn in a level.</summary>
    public int GetGemRewardLeftInLevelWithCurrentBike(int levelID)
    {
        LocalDataManager? save = LocalDataManager.Instance;
        string key = GetGemKey(levelID);
        string letter = BikeLetter;
        int left = Has(save?.LevelGemRewards, key, letter) ? 0 : 1;
        if (GetIsBonusLevel(levelID))
        {
            if (!Has(save?.LevelGemRewardsOneStar, key, letter)) left = 3;
            else if (!Has(save?.LevelGemRewardsTwoStar, key, letter)) left = 2;
        }

        return left * (int)GetLevelRewardMultiplier(levelID);
    }

    /// <summary>The gems that a level has for each bike.</summary>
    public int GetTotalGemsInLevel(int id) => (GetIsBonusLevel(id) ? BONUS_LEVEL_REWARD_GEMS_3STAR : 1) * (int)GetLevelRewardMultiplier(id);

    /// <summary>The gems that the main list has for each bike.</summary>
    public int GetTotalGemsInLevels() =>
        Levels.Sum(static level => level.IsMissing ? 0 : level.IsBonusLevel ? BONUS_LEVEL_REWARD_GEMS_3STAR : 1);

    /// <summary>The gems that a bike has earned, by its letter.</summary>
    public int GetTotalCollectedGemsWithBikeIdentifier(string identifier)
    {
        if (LocalDataManager.Instance is not { LevelGemRewards: { } three } save) return 0;

        var counted = new HashSet<string>();
        int gems = 0;
        foreach (string key in FindMarked(three, identifier))
        {
            bool isBonus = int.TryParse(key.Split('v')[0], CultureInfo.InvariantCulture, out int id) && DoesLevelExist(id) && GetIsBonusLevel(id);
            gems += isBonus ? BONUS_LEVEL_REWARD_GEMS_3STAR : 1;
            if (isBonus) counted.Add(key);
        }

        gems += 2 * FindMarked(save.LevelGemRewardsTwoStar, identifier).Count(counted.Add);
        return gems + FindMarked(save.LevelGemRewardsOneStar, identifier).Count(counted.Add);
    }

    /// <summary>Lets a save have its tables of gems.</summary>
    public void GetLevelRewardFromLocalData()
    {
        if (LocalDataManager.Instance is not { } save) return;
        save.LevelGemRewards ??= [];
        save.LevelGemRewardsTwoStar ??= [];
        save.LevelGemRewardsOneStar ??= [];
    }

    private static int Round(float amount) => (int)MathF.Round(amount, MidpointRounding.ToEven);

    private static string GetGemKey(int levelID) =>
        levelID.ToString(CultureInfo.InvariantCulture) + (levelID >= SecondRoundLevelIndexOffset ? SecondRoundMark : "");

    private static bool Has(Dictionary<string, string>? table, string key, string letter) =>
        table.GetValueOrNull(key)?.Contains(letter, StringComparison.Ordinal) == true;

    private static IEnumerable<string> FindMarked(Dictionary<string, string>? table, string letter) =>
        table?.Where(entry => entry.Value.Contains(letter, StringComparison.Ordinal)).Select(static entry => entry.Key) ?? [];

    /// <summary>Notes that a bike has a gem: 1 if it hadn't had it before.</summary>
    private static int Mark(Dictionary<string, string> table, string key, string letter)
    {
        if (Has(table, key, letter)) return 0;
        table[key] = table.GetValueOrDefault(key, "") + letter;
        return 1;
    }

    private void Pay(int amount, Currency currency, bool allowJackpot)
    {
        if (amount >= 1) LastLevelRewards.Add(LocalDataManager.Instance!.GiveEarnedCurrency(amount, currency, allowJackpot));
    }
}
