/*
 * Spends a fixed fortune through the game's own bike and item managers and checks the books
 * against what is owned. Buy picks one of four purchase methods by turn, and BeginAnew refills the
 * purse and empties the garage on turn 1 or when nothing more can be bought. FindFault works out
 * the worth of the player's things from their prices, so it makes sense only once the first Buy
 * has set the starting money.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Saves;

/// <summary>
/// Buys all that there is, one thing after the other as players do, and then begins anew. What is left of the money and what the player's
/// things are worth always make the same sum: unless something was paid twice, or for nothing, or not at all.
/// </summary>
internal sealed class EagerBuyer
{
    /// <summary>
    /// FindFault adds worth to money before it subtracts this; with one billion, a balanced sum
    /// stays below the int limit of 2,147,483,647.
    /// </summary>
    private const int Money = 1_000_000_000;

    private static readonly Currency[] Currencies = [Currency.Coins, Currency.Gems, Currency.BikeParts];
    private static readonly BikeStats[] Stats = Enum.GetValues<BikeStats>();

    private readonly LocalDataManager _save;
    private readonly BikeDataManager _bikes;
    private readonly ItemDataManager _items;
    private readonly BikeDataSO[] _garage;
    private readonly (string Name, Func<bool> Buy)[] _kinds;

    public EagerBuyer(Scene scene, LocalDataManager save)
    {
        _save = save;
        _bikes = new BikeDataManager { BikeDataStorageSO = scene.World.Assets.Load<BikeDataStorageSO>("data/bikes.json") };
        _items = new ItemDataManager { ItemDataAllSO = scene.World.Assets.Load<ItemDataAllSO>("data/items.json") };
        _garage = [.. _bikes.BikeDataStorageSO.BikeDataSOsOrdered.OfType<BikeDataSO>()];
        _kinds = [("bike", BuyBike), ("stat", BuyStat), ("stage", BuyStage), ("item", BuyItem)];
        scene.Add(new SceneObject("garage") { Components = { _bikes, _items } });
        _bikes.LoadUpgradeData();
    }

    /// <summary>Buys one thing, of another kind each time as long as there are some.</summary>
    /// <returns>Its kind.</returns>
    public string Buy(int turn)
    {
        if (turn == 1) BeginAnew();
        // Goes round once from turn % 4, so a kind that is sold out gives way to the next: turn 6
        // tries stage, item, bike, stat.
        for (int i = 0; i < _kinds.Length; i++)
        {
            (string name, Func<bool> buy) = _kinds[(turn + i) % _kinds.Length];
            if (buy()) return name;
        }

        BeginAnew();
        return "nothing";
    }

    /// <summary>Nothing if all that the player owns is paid once, and all that is paid is there.</summary>
    public string? FindFault()
    {
        foreach (Currency currency in Currencies)
        {
            // If a thing for 500 coins is paid twice, money falls by 1000 and worth rises by 500,
            // which gives -500. Got for nothing, it gives 500.
            int difference = _save.GetCurrencyAmount(currency) + GetWorth(currency) - Money;
            if (difference != 0) return $"The player's things and money are worth {difference} {currency} more than before.";
        }

        // GetWorth counts a stage by its number alone, so the sum above can't show that its skins
        // are missing.
        BikeDataSO? unpainted = Array.Find(_garage, bike =>
            bike.UpgradeCosts.GetSkinsUnlockedUpToStage(GetLevels(bike).Stage).Exists(skin => !_items.PlayerOwnedBikeSkins.Contains(skin)));
        return unpainted is null ? null : $"{unpainted.Name} has a stage without its paint jobs.";
    }

    /// <summary>
    /// BuyBike and GetWorth must share this rule, because GetWorth sees only that a bike is owned,
    /// not what it was paid with.
    /// </summary>
    private static Currency GetCurrency(BikeDataSO bike) =>
        bike.id % 2 == 0 && BikeDataManager.HasPartsOption(bike) ? Currency.BikeParts : bike.CurrencyUsedToUnlock;

    private BikeUpgradeLevel GetLevels(BikeDataSO bike) => _bikes.GetNewUpgradeLevelForBike(bike.BikeType);

    private int GetWorth(Currency currency)
    {
        // The Motocross is left out because BeginAnew hands it over unpaid. Its upgrades do count
        // below.
        int bikes = _bikes.GetOwnedBikes().Where(bike => bike.BikeType != Bike.Motocross && GetCurrency(bike) == currency)
            .Sum(bike => BikeDataManager.GetBikePriceIn(bike, currency));
        // A level of 3 stands for the first three prices in StatUpgrades, each paid on the way up.
        // Stages count likewise.
        int upgrades = _garage.Sum(bike =>
            GetLevels(bike).GetLevelsAsList().Sum(level => bike.UpgradeCosts.StatUpgrades.Take(level).Sum(price => GetAmount(price, currency)))
            + bike.UpgradeCosts.StageUpgrades.Take(GetLevels(bike).Stage).Sum(stage => GetAmount(stage.Price, currency)));
        int items = _items.ItemDataAllSO.GetAllItemsInAList()
            .Where(item => item.GetCurrency() == currency && _items.DoesPlayerOwnTheItem(item.ItemId, item.EquipmentSlot)).Sum(static item => item.GetPrice());
        return bikes + upgrades + items;
    }

    private static int GetAmount(UpgradePrice price, Currency currency) => price.Currency == currency ? price.Amount : 0;

    /// <summary>
    /// Tries only the first locked bike, and answers false if that purchase fails.
    /// </summary>
    private bool BuyBike() =>
        Array.Find(_garage, bike => !bike.IsUnlocked()) is { } bike && _bikes.TryPurchaseBike(bike.BikeType, GetCurrency(bike), shouldEquip: false);

    /// <summary>
    /// The condition itself buys. Exists stops at the first success, so a call pays for one upgrade
    /// at most.
    /// </summary>
    private bool BuyStat() => Array.Exists(_garage, bike => Array.Exists(Stats, stat => _bikes.TryBuyStatUpgrade(bike.BikeType, stat)));

    private bool BuyStage() => Array.Exists(_garage, bike => _bikes.TryBuyStageUpgrade(bike.BikeType));

    /// <summary>
    /// Takes the first unowned item with a price above zero and pays through the confirm dialog's
    /// right button, whose result becomes the answer.
    /// </summary>
    private bool BuyItem()
    {
        SingleItemData? item = _items.ItemDataAllSO.GetAllItemsInAList()
            .Find(item => item.GetPrice() > 0 && !_items.DoesPlayerOwnTheItem(item.ItemId, item.EquipmentSlot));
        return item is not null
            && new ItemConfirmable.ItemBuilder().SetItem(item.ItemId, item.EquipmentSlot).SetPrice(item.GetPrice(), item.GetCurrency()).BuildAndOpen().OnRightBClicked();
    }

    private void BeginAnew()
    {
        // Money and belongings must be reset together, or the sum in FindFault no longer comes to
        // the starting amount.
        foreach (Currency currency in Currencies) _save.SetCurrency(Money, currency);
        _save.PlayerBikes = [(int)Bike.Motocross];
        _save.NewBikeUpgradeLevels = [];
        _save.PlayerOwnedHeadItems = _save.PlayerOwnedChestItems = _save.PlayerOwnedBackItems = [0];
        _save.PlayerOwnedLegItems = _save.PlayerOwnedHandItems = _save.PlayerOwnedFeetItems = [0];
        _save.PlayerOwnedBikeSkins = [0];
        // Comes last, so that the managers load the emptied lists and not the old ones.
        _bikes.LoadUpgradeData();
        _items.LoadAllPlayerData();
    }
}
