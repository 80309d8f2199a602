/*
 * Tests what a player owns, wears and is offered. Most tests use a small hand-made catalogue, in
 * which an item's id is its place in the text given to Make, and an ItemDataManager that works on
 * the player's save. Calling LoadAllPlayerData, on the same manager or a new one, stands for a
 * restart and shows what was really saved. The last two tests load the game's own items and
 * compare them with its bikes and rider models.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Data;

public sealed class ItemTests : IDisposable
{
    private readonly PlayersGame _player = new("85");
    private readonly ItemDataAllSO _all = new()
    {
        AllHeadItems = Make(ItemEquipmentSlot.Head, "Default Common+ Rare Epic Common+ Rare!"),
        AllTorsoItems = Make(ItemEquipmentSlot.Torso, "Default Rare"),
        AllLegItems = Make(ItemEquipmentSlot.Legs, "Default Legendary"),
        AllBackItems = Make(ItemEquipmentSlot.Back, "Default"),
        AllHandItems = Make(ItemEquipmentSlot.Hands, "Default"),
        AllFeetItems = Make(ItemEquipmentSlot.Feet, "Default"),
        AllBikeSkins =
        [
            new SingleBikeItemData { ItemId = 0, Bike = Bike.Motocross, isDefaultSkin = true },
            new SingleBikeItemData { ItemId = 1, Bike = Bike.Motocross },
            new SingleBikeItemData { ItemId = 2, Bike = Bike.Trial, isDefaultSkin = true },
        ],
    };

    private readonly ItemDataManager _items;

    public ItemTests() => _items = _player.Game.Add(new ItemDataManager { ItemDataAllSO = _all });

    public void Dispose() => _player.Dispose();

    [Fact]
    public void WhatIsGivenAndWornOutlivesTheGame()
    {
        // Item 0 of a slot is owned without being given.
        Assert.Equal([0], _items.GetOwnedItemListForSlot(ItemEquipmentSlot.Feet));
        _items.OnItemAddedToInventory(3, ItemEquipmentSlot.Head);
        // Giving the same item twice must not list it twice.
        _items.OnItemAddedToInventory(3, ItemEquipmentSlot.Head);
        _items.OnItemAddedToInventory(2, ItemEquipmentSlot.Head);
        _items.SetWornItemToSlot(3, ItemEquipmentSlot.Head);
        _items.SaveWornItems();
        Assert.True(_items.OnItemAddedToInventory(1));
        Assert.False(_items.OnItemAddedToInventory(1));
        _items.SetWornBikeItemToSlot(1, Bike.Motocross);
        _items.SaveWornBikeItems();

        // Not saved on purpose, so the reload must bring back torso item 0.
        _items.SetWornItemToSlot(1, ItemEquipmentSlot.Torso);
        _items.LoadAllPlayerData();
        Assert.Equal([0, 3, 2], _items.GetOwnedItemListForSlot(ItemEquipmentSlot.Head));
        // Item 3 has been worn and no longer calls for attention; item 2 was given but not worn.
        Assert.Equal([2], Enumerable.Range(0, 4).Where(id => _items.ShouldNotificationBeVisibleForItem(ItemEquipmentSlot.Head, id)));
        Assert.Equal([3, 0, 0, 0, 0, 0], _items.PlayerWornItems);
        // A bike whose skin was never chosen wears its default one, here 2 for Trial.
        Assert.Equal((1, 2), (_items.GetWornSkinIdForBike(Bike.Motocross), _items.GetWornSkinIdForBike(Bike.Trial)));
    }

    [Fact]
    public void AnOldSaveHasWhatEverybodyOwnsAlsoInSlotsThatItDoesNotKnow()
    {
        // Only the head slot is filled, as in a save that lacks the other lists; loading must
        // still give each of those slots item 0.
        _player.Save.PlayerOwnedHeadItems = [0, 3];
        _items.LoadAllPlayerData();
        Assert.Equal(["0,3", "0", "0", "0", "0", "0"], Enum.GetValues<ItemEquipmentSlot>().Select(slot => string.Join(',', _items.GetOwnedItemListForSlot(slot))));
    }

    [Fact]
    public void ShopsOfferTheFreeItemFirstAndNothingThatIsOwnedOrExclusive()
    {
        int free = _items.GetDailyFreeItemIDForSlot(ItemEquipmentSlot.Head);
        Assert.Contains(free, new[] { 1, 4 });
        // The two candidates are 1 and 4, so 5 minus the free one is the other, whichever was
        // picked.
        int other = 5 - free;
        // After the free item the rest go from rare to common: Epic 3, Rare 2, then the other
        // Common. The owned 0 and the exclusive 5 are left out.
        Assert.Equal([free, 3, 2, other], Offers());

        // Taking the free item is noted apart from owning it, and this note is what keeps a second
        // one away for the day.
        ItemDataManager.NoteFreeItemTaken(ItemEquipmentSlot.Head);
        _items.OnItemAddedToInventory(free, ItemEquipmentSlot.Head);
        Assert.Equal([3, 2, other], Offers());

        // A new start brings no second one on the same day.
        Assert.Equal(-1, FindFreeAfterRestart());
        // With the note gone, as if nothing had been taken today, the remaining candidate becomes
        // free.
        _player.Save.FreeItemDays = [];
        Assert.Equal(other, FindFreeAfterRestart());
        // The back slot has nothing but its default item, so there is none to give away.
        Assert.Equal(-1, _items.GetDailyFreeItemIDForSlot(ItemEquipmentSlot.Back));
        Assert.Null(_items.GetRandonUnOwnedItemWithRarity(ItemRarity.Default + 9));

        int FindFreeAfterRestart()
        {
            // A second manager on the same save and catalogue remembers nothing but what was
            // saved.
            ItemDataManager items = _player.Game.Add(new ItemDataManager { ItemDataAllSO = _all });
            items.LoadAllPlayerData();
            return items.GetDailyFreeItemIDForSlot(ItemEquipmentSlot.Head);
        }

        // Asks the first manager afresh at each call, so the order reflects what has been given
        // since.
        IEnumerable<int> Offers() => _items.GetSlotItemsSortedByRarityWithoutOwned(ItemEquipmentSlot.Head).Select(static item => item.ItemId);
    }

    [Fact]
    public void TheWardrobeShowsOwnedThenOpenThenLockedItems()
    {
        _player.Game.Add(new LevelExperienceManager());
        // The new player is below level 15, which locks item 1.
        _all.AllHeadItems[1].UnlockRequirements = [15];
        _items.OnItemAddedToInventory(3, ItemEquipmentSlot.Head);
        // Owned 0 and 3 come first, then the open 4, 2 and 5, then the locked 1. Within each group
        // rarity rises, the reverse of the shop, and the exclusive item is shown here.
        Assert.Equal([0, 3, 4, 2, 5, 1], _items.GetAllCharacterItemsInSlotSortedByOwnedThenByRarity(ItemEquipmentSlot.Head, isMale: true).Select(static item => item.ItemId));
    }

    [Fact]
    public void EveryPaintJobOfTheGameBelongsToAStageOfItsBike()
    {
        var assets = new AssetStore();
        var items = assets.Load<ItemDataAllSO>("data/items.json");
        var bikes = assets.Load<Korvalo.Game.Data.Garage.BikeDataStorageSO>("data/bikes.json");
        Assert.All(items.AllBikeSkins, skin =>
        {
            Assert.Equal(skin.ItemId, skin.ItemPrefab!.Model.Get<BikeItem>()!.itemId);
            // Holds both ways: default and exclusive skins must have no stage, given as a negative
            // number, and all others must have one.
            Assert.Equal(skin.isDefaultSkin || skin.IsIapExclusive, bikes.GetStageRequiredForSkin(skin.ItemId, skin.Bike) < 0);
        });
        // Exactly one default skin per bike; Skip(1) passes over the empty place 0.
        Assert.All(bikes.BikeDataSOsOrdered.Skip(1), bike => Assert.Single(items.AllBikeSkins, skin => skin.Bike == bike!.BikeType && skin.isDefaultSkin));
    }

    [Fact]
    public void EverythingToWearHangsOnTheBonesOfBothRiders()
    {
        var assets = new AssetStore();
        var items = assets.Load<ItemDataAllSO>("data/items.json");
        // The man's torso sets the number of bones that the meshes for both riders must be bound
        // to.
        int bones = assets.Load<Model>("models/rider_man.glb").Root.Find("torso")!.Mesh!.BindPoses.Count;
        Assert.All(items.GetAllItemsInAList().Where(static item => item.EquipmentSlot != ItemEquipmentSlot.Back), item =>
        {
            (Mesh man, Mesh woman) = (item.GetMesh(isMale: true)!, item.GetMesh(isMale: false)!);
            Assert.Equal((bones, bones), (man.BindPoses.Count, woman.BindPoses.Count));
            Assert.True(man.Far is not null && woman.Far is not null);
            // Item 0 of a slot and everything for torso and legs need a mesh of their own for each
            // rider; the other items checked must share one.
            Assert.Equal(item.ItemId == 0 || item.EquipmentSlot is ItemEquipmentSlot.Torso or ItemEquipmentSlot.Legs, man != woman);
        });
    }

    /// <summary>Rarities, with a "+" for what may be free and a "!" for what is exclusive.</summary>
    private static List<SingleItemData> Make(ItemEquipmentSlot slot, string items) =>
    [
        .. items.Split(' ').Select((item, id) => new SingleItemData
        {
            ItemId = id,
            EquipmentSlot = slot,
            ItemRarity = Enum.Parse<ItemRarity>(item.TrimEnd('+', '!')),
            AdUnlockable = item.EndsWith('+'),
            IsIapExclusive = item.EndsWith('!'),
        }),
    ];
}
