using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Shop;

/// <summary>An offer of the shop that holds several things: at most one bike, one paint job, and one amount of each currency.</summary>
public sealed partial class IapItemSO : DataAsset
{
    public string productName = "Name";

    /// <summary>The shop shows what it holds in 3D.</summary>
    public bool showPreview;

    /// <summary>The shop shows what it holds in a message.</summary>
    public bool showPopup;

    public Texture? iapSprite;

    /// <summary>It is only offered then.</summary>
    public GlobalSettings.SeasonalEvent seasonalEvent;

    public TagArgs tagArguments = new();
    public List<RewardData> storeItems = [];

    /// <summary>Shown when it is bought, in place of <see cref="iapSprite"/>.</summary>
    public Texture?[] rewardCeremonySprites = [];

    public string Name => productName;

    public Texture?[] RewardCeremonySprites => rewardCeremonySprites.Length > 0 ? rewardCeremonySprites : [iapSprite];

    public bool IsInSeason() => seasonalEvent != GlobalSettings.SeasonalEvent.None && seasonalEvent == GlobalSettings.CurrentSeasonalEvent();

    public Currency GetCurrency() => Find(RewardData.Type.Currency)?.currency ?? Currency.None;

    public int GetCurrencyRewardAmount(Currency currency) =>
        storeItems.Find(item => item.storeItemType == RewardData.Type.Currency && item.currency == currency)?.amount ?? 0;

    /// <summary>-1 without a bike.</summary>
    public int GetBikeID() => (int?)Find(RewardData.Type.Bike)?.bike ?? -1;

    /// <summary>-1 without a paint job.</summary>
    public int GetBikeSkinID() => Find(RewardData.Type.BikeItem)?.id ?? -1;

    /// <summary>What a rider wears who has all of it on; empty if there is nothing to wear.</summary>
    public int[] GetItemIDs()
    {
        List<RewardData> clothes = storeItems.FindAll(static item => item.storeItemType == RewardData.Type.Character);
        if (clothes.Count == 0) return [];
        int[] worn = new int[Enum.GetValues<ItemEquipmentSlot>().Length];
        foreach (RewardData item in clothes) worn[(int)item.equipSlot] = item.id;
        return worn;
    }

    /// <summary>What it holds, line by line.</summary>
    public string GetShopContentsText()
    {
        List<string> lines = [];
        if (Find(RewardData.Type.Bike) is { } bike) lines.Add($"New bike '{BikeDataManager.Instance!.GetBikeDataForBike(bike.bike).Name}'");
        if (Find(RewardData.Type.BikeUpgrade) is not null) lines.Add("Bike upgrade");
        string[] looks = [.. new[] { (RewardData.Type.BikeItem, "Paintjob"), (RewardData.Type.Character, "Outfit") }.Where(kind => Find(kind.Item1) is not null).Select(static kind => kind.Item2)];
        if (looks.Length > 0) lines.Add(string.Join(" & ", looks));
        foreach (Currency currency in (Currency[])[Currency.Gems, Currency.Coins])
        {
            int sum = storeItems.Where(item => item.storeItemType == RewardData.Type.Currency && item.currency == currency).Sum(static item => item.GetAmount(1f));
            if (sum <= 0) continue;
            lines.Add(Helpers.GetPriceString(currency, sum));
            if (currency == Currency.Coins && GetSponsorBonusLine(sum) is { Length: > 0 } bonus) lines.Add(bonus);
        }

        return string.Join('\n', lines);
    }

    public static string GetSponsorBonusLine(int coinAmount) => SponsorTrack.GetBonusLine(coinAmount, Currency.Coins, sponsorIconFirst: false);

    private RewardData? Find(RewardData.Type type) => storeItems.Find(item => item.storeItemType == type);

    /// <summary>The labels on an offer's card.</summary>
    public sealed class TagArgs
    {
        public bool UseValueTag;
        public string ValueText = "";
        public bool UseSpecialOfferTag;
        public string SpecialOfferText = "";
        public bool UseNewTag;
    }
}
