using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Data.Rewards;

/// <summary>Something that a player can be given. Whoever pays a reward pays it through here.</summary>
public sealed partial class RewardData
{
    public const int REPLACEMENT_CAP_COINS = 5000;
    public const int COINS_PER_GEM = 100;
    public const int BIKE_PARTS_PER_GEM = 10;

    public Type storeItemType;

    /// <summary>Of a paint job, or of something to wear.</summary>
    public int id;

    public Bike bike;
    public ItemEquipmentSlot equipSlot;
    public Currency currency;

    /// <summary>Of an item by chance.</summary>
    public ItemRarity rarity;

    /// <summary>Of a currency, the stage of a bike, minutes, or the coins for who has the paint job already.</summary>
    public int amount;

    /// <summary>Above <see cref="amount"/>, the amount is left to chance and stays below this.</summary>
    public int amountMax;

    public BoxRarity boxRarity;

    /// <summary>The player has it already. What can be had again and again never is.</summary>
    public bool IsOwned => storeItemType switch
    {
        Type.Bike => BikeDataManager.Instance!.IsBikeOpen(bike),
        Type.BikeUpgrade => BikeDataManager.Instance!.GetNewUpgradeLevelForBike(bike).Stage >= amount,
        Type.BikeItem => ItemDataManager.Instance!.DoesPlayerOwnTheItem(id, ItemEquipmentSlotBike.Skin),
        Type.Character => ItemDataManager.Instance!.DoesPlayerOwnTheItem(id, equipSlot),
        _ => false,
    };

    /// <summary>Gives it: first it is booked, then it is shown.</summary>
    /// <param name="equip">The player rides or wears it at once.</param>
    /// <param name="giveReplacementReward">Who owns it already gets what it is worth, within limits.</param>
    /// <param name="multiplier">For currencies.</param>
    /// <returns>The effect that goes with a currency.</returns>
    public ObjectPool.ParticleEffectData? GiveReward(bool equip, bool showRewardEffect, bool giveReplacementReward, float multiplier)
    {
        switch (storeItemType)
        {
            case Type.Bike or Type.BikeItem or Type.Character when giveReplacementReward && IsOwned:
                (int worth, Currency paidIn) = GetWorth();
                return PayReplacement(worth, paidIn, showRewardEffect);
            case Type.Bike:
                BikeDataManager.Instance!.UnlockBike(bike, shouldEquip: equip);
                break;
            case Type.BikeItem:
                ItemDataManager.Instance!.OnItemAddedToInventory(id);
                break;
            case Type.Character:
                ItemDataManager.Instance!.OnItemAddedToInventory(id, equipSlot);
                break;
            case Type.Currency:
                int paid = GetAmount(multiplier);
                return Pay(paid, currency, "Reward Claimed", Helpers.GetGainString(currency, paid), showRewardEffect);
            case Type.BikeUpgrade:
                BikeDataManager.Instance!.UpgradeBikeToStage(bike, amount);
                break;
            case Type.RandomItem:
                if (ItemDataManager.Instance!.GetRandonUnOwnedItemWithRarity(rarity) is not { } item)
                {
                    (int price, Currency priceCurrency) = ItemDataAllSO.GetDefaultPriceAccordingToRarity(rarity);
                    return giveReplacementReward ? PayReplacement(price, priceCurrency, showRewardEffect) : null;
                }

                // The reward belongs to the content, where it goes on being one by chance.
                return new RewardData { storeItemType = Type.Character, id = item.ItemId, equipSlot = item.EquipmentSlot }
                    .GiveReward(equip: false, showRewardEffect, giveReplacementReward, multiplier);
            case Type.Box:
                if (IRewardScreens.Current?.StartBoxCeremony(boxRarity) != true) GameData.Instance?.GetChest(boxRarity)?.GetChestReward();
                return null;
            case Type.LeagueShield:
                ExtendProtection();
                return null;
            case Type.Brasshaven:
                IRewardScreens.Current?.OpenBrasshaven();
                return null;
            default:
                return null;
        }

        if (equip) IRewardScreens.Current?.Equip(this);
        if (showRewardEffect) IRewardScreens.Current?.OpenRewardScreen(this);
        return null;
    }

    /// <summary>What a currency pays, with chance and multiplier.</summary>
    public int GetAmount(float multiplier) => (int)MathF.Round(Draw() * multiplier);

    /// <summary>What sponsors make of coins.</summary>
    public float GetSponsorMultiplier() => storeItemType == Type.Currency && currency == Currency.Coins ? SponsorTrack.CoinMultiplier : 1f;

    /// <summary>What somebody gets who wins this amount: of all currencies that are won, sponsors add only to coins.</summary>
    public int GetWonAmount() => (int)MathF.Round(amount * GetSponsorMultiplier());

    /// <summary>The amount with what the sponsors add to it where something is bought.</summary>
    public int GetPaidAmount() => SponsorTrack.GetBoostedAmount(amount, currency);

    /// <summary>A reward without chance in it, to be shown first and given afterwards.</summary>
    public RewardData GetDataCopyIfNecessary()
    {
        if (storeItemType is not (Type.Currency or Type.RandomItem)) return this;
        var copy = (RewardData)MemberwiseClone();
        if (storeItemType == Type.Currency)
        {
            copy.amount = copy.amountMax = Draw();
        }
        else if (ItemDataManager.Instance!.GetRandonUnOwnedItemWithRarity(rarity) is { } item)
        {
            (copy.storeItemType, copy.id, copy.equipSlot) = (Type.Character, item.ItemId, item.EquipmentSlot);
        }
        else
        {
            (int price, Currency priceCurrency) = ItemDataAllSO.GetDefaultPriceAccordingToRarity(rarity);
            (copy.storeItemType, copy.currency) = (Type.Currency, priceCurrency);
            copy.amount = copy.amountMax = Math.Min(price, GetReplacementCap(priceCurrency));
        }

        return copy;
    }

    /// <summary>What the owner of something gets in its place.</summary>
    public static int GetReplacementAmount(int price, Currency currency) =>
        price < 1 || GetReplacementCap(currency) is var cap && cap == 0 ? 0 : SponsorTrack.GetBoostedAmount(Math.Min(price, GetReplacementCap(currency)), currency);

    /// <summary>The limits are worth the same in each currency.</summary>
    public static int GetReplacementCap(Currency currency) => currency switch
    {
        Currency.Coins => REPLACEMENT_CAP_COINS,
        Currency.Gems => REPLACEMENT_CAP_COINS / COINS_PER_GEM,
        Currency.BikeParts => REPLACEMENT_CAP_COINS / COINS_PER_GEM * BIKE_PARTS_PER_GEM,
        _ => 0,
    };

    private (int Price, Currency Currency) GetWorth() => storeItemType switch
    {
        Type.Bike => (BikeData.Price, BikeData.CurrencyUsedToUnlock),
        Type.BikeItem => (amount, Currency.Coins),
        Type.Character when GetSingleItemData() is { } item => (item.GetPrice(), item.GetCurrency()),
        _ => default,
    };

    private static ObjectPool.ParticleEffectData? PayReplacement(int price, Currency currency, bool animate)
    {
        int replacement = GetReplacementAmount(price, currency);
        return replacement < 1 ? null : Pay(replacement, currency, "Item owned, replacement reward", Helpers.GetGainString(currency, replacement), animate);
    }

    private static ObjectPool.ParticleEffectData Pay(int amount, Currency currency, string title, string text, bool animate)
    {
        var effect = new ObjectPool.ParticleEffectData { Currency = currency, Amount = text, Title = title };
        LocalDataManager.Instance!.ModifyCurrency(amount, currency, animDelay: 0f, animate, effect);
        return effect;
    }

    private int Draw() => amountMax > amount ? Random.Shared.Next(amount, amountMax) : amount;

    private void ExtendProtection()
    {
        LocalDataManager save = LocalDataManager.Instance!;
        DateTime now = DateTimeProvider.GetCurrentTime();
        save.LeagueProtectionEnds = (save.LeagueProtectionEnds < now ? now : save.LeagueProtectionEnds).AddMinutes(amount);
    }

    /// <summary>What a reward consists of. Content holds the numbers.</summary>
    public enum Type
    {
        Bike = 0,
        BikeItem = 1,
        Character = 2,
        Currency = 3,
        BikeUpgrade = 4,
        RandomItem = 5,
        Box = 6,
        LeagueShield = 7,
        Brasshaven = 8,
    }
}
