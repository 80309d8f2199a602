/*
 * Turns a reward into names, descriptions, colours, a rarity and an icon, mostly by a switch on
 * storeItemType. Bikes, paint jobs and clothes are looked up through their managers, colours and
 * pictures through GameData, so these must exist before a screen asks. GetReplacementText takes
 * the same worth and cap as GiveReward and has to be asked before the reward is booked, while
 * IsOwned still tells the old state. Kinds without a case throw in GetRewardName and
 * GetRewardRarity, but give an empty, white or null result elsewhere.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Rewards;

/// <content>How screens speak of it.</content>
public sealed partial class RewardData
{
    private BikeDataSO BikeData => BikeDataManager.Instance!.GetBikeDataForBike(bike);

    /// <summary>
    /// Found by id alone: Bike.Null goes in place of the reward's own bike.
    /// </summary>
    private SingleBikeItemData SkinData => ItemDataManager.Instance!.GetBikeItemDataWithIdForSlot(id, ItemEquipmentSlotBike.Skin, Bike.Null);

    /// <summary>What there is to wear; nothing for other kinds.</summary>
    public SingleItemData? GetSingleItemData() => storeItemType == Type.Character ? ItemDataManager.Instance!.GetItemDataWithIdForSlot(id, equipSlot) : null;

    /// <summary>For the moment in which it is won.</summary>
    public string GetRewardName() => storeItemType switch
    {
        Type.Bike => BikeData.Name,
        Type.BikeItem => SkinData.DisplayName,
        Type.Character => GetSingleItemData()!.ItemName,
        Type.Currency => $"{GetWonAmount():N0} {Helpers.GetCurrencyDisplayName(currency)}!",
        Type.Box => $"{boxRarity} box",
        _ => throw new NotImplementedException($"GetRewardName type not supported for: {storeItemType}"),
    };

    /// <summary>What the player gets in place of what he has already; empty if he gets the reward itself, or nothing.</summary>
    public string GetReplacementText()
    {
        (int price, Currency paidIn) = IsOwned ? GetWorth() : default;
        // What isn't owned comes with price 0, which yields 0 and so an empty text. Something
        // owned that costs 80 gems is first cut to the cap, 5000 / 100 = 50, and then boosted by
        // sponsors.
        int replacement = GetReplacementAmount(price, paidIn);
        return replacement > 0 ? Helpers.GetGainString(paidIn, replacement) : "";
    }

    /// <summary>For cards that show what can be won.</summary>
    public string GetRewardPreviewContainerName() => storeItemType switch
    {
        Type.Bike => BikeData.Name,
        Type.BikeItem => SkinData.DisplayName,
        Type.Character => GetSingleItemData()!.ItemName,
        Type.Currency => $"{amount:N0} {Helpers.GetCurrencyDisplayName(currency)}",
        Type.BikeUpgrade => $"Bike upgraded to stage {amount}",
        Type.RandomItem => "Random item",
        Type.Box => $"{boxRarity} box",
        _ => "",
    };

    /// <summary>
    /// The two guarded Character cases must stay above the plain one, which takes each remaining
    /// slot. Currencies get an empty text, as their name already holds the amount.
    /// </summary>
    public string GetRewardPreviewContainerDescription() => storeItemType switch
    {
        Type.Bike => "Bike",
        Type.BikeItem => $"{BikeData.Name} paintjob",
        Type.Character when equipSlot == ItemEquipmentSlot.Head => "Head",
        Type.Character when equipSlot == ItemEquipmentSlot.Torso => "Upper body",
        Type.Character => "Lower body",
        Type.BikeUpgrade => "Bike upgrade",
        Type.RandomItem => "Item",
        Type.Box => "Box",
        _ => "",
    };

    public Colour GetRewardPreviewContainerNameColor()
    {
        UIColorsSO colours = GameData.Instance!.UIColors;
        return storeItemType switch
        {
            Type.Bike => colours.LegendaryItemText,
            Type.BikeItem or Type.BikeUpgrade or Type.Box => colours.DefaultItemText,
            Type.Character or Type.RandomItem => colours.GetRarityTextColor(GetRewardRarity()),
            Type.Currency => colours.GetCurrencyTextColor(currency),
            _ => Colour.White,
        };
    }

    /// <summary>
    /// A box adds 2 to the number of its own rarity, so number 1 becomes item rarity number 3;
    /// reordering either enum changes the result. A random item answers with the rarity it will be
    /// drawn from. Brasshaven has no case and throws, also through GetTextRarityGradient.
    /// </summary>
    public ItemRarity GetRewardRarity() => storeItemType switch
    {
        Type.Bike => ItemRarity.Legendary,
        Type.BikeItem or Type.BikeUpgrade => ItemRarity.Default,
        Type.Character => GetSingleItemData()!.ItemRarity,
        Type.Currency => currency == Currency.Gems ? ItemRarity.Epic : ItemRarity.Common,
        Type.RandomItem => rarity,
        Type.Box => (ItemRarity)(boxRarity + 2),
        Type.LeagueShield => ItemRarity.Rare,
        _ => throw new NotImplementedException($"GetRewardRarity type not supported for: {storeItemType}"),
    };

    public TextGradient GetTextRarityGradient() => GameData.Instance!.UIColors.GetRarityGradient(GetRewardRarity());

    /// <summary>Nothing for what has to be rendered first.</summary>
    public Texture? GetRewardIcon() => storeItemType switch
    {
        Type.Bike or Type.BikeUpgrade => BikeData.BikeSprite,
        Type.Currency => GameData.Instance!.CurrencySprites.GetCurrencySprite(amount, currency),
        Type.Box => GameData.Instance!.GetChest(boxRarity)?.Sprite,
        _ => null,
    };
}
