using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Cameras.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Shop;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>
/// The wardrobe, where the player tries on what he owns and keeps on what he likes. What is only tried on is never saved, and gone when he
/// leaves. Its screen comes and goes.
/// </summary>
public sealed partial class CustomizePlayerUI : Component
{
    private const int PageSize = 9;

    /// <summary>The rider who shows everything.</summary>
    public CharacterVisualController? CharacterVisuals;

    /// <summary>What he stands on. It turns under the player's hand, and keeps him in the free part of the screen.</summary>
    public ShowStand? Stand;

    /// <summary>What makes room for him meanwhile.</summary>
    public List<SceneObject> AwayMeanwhile = [];

    private RiderPage? _page;
    private SingleItemData? _latestItemData;
    private int[] _wornItemsAtStart = [];
    private List<SingleItemData> _owned = [];
    private int _startIndex;

    public ItemEquipmentSlot CurrentSlot { get; private set; }

    /// <summary>Where the way back leads.</summary>
    public MainMenuState CameFrom { get; set; } = MainMenuState.CustomizeBike;

    /// <summary>What is shown can be worn.</summary>
    public bool CanEquip => _latestItemData is { } item && Items?.GetItemIdOfCurrentlyWornItemInSlot(item.EquipmentSlot) != item.ItemId;

    private static ItemDataManager? Items => ItemDataManager.Instance;

    private static MainMenuUI? Menu => MainMenuUI.Instance;

    /// <summary>The item chosen last; -1 for none.</summary>
    public int GetLatestItemId() => _latestItemData?.ItemId ?? -1;

    /// <summary>Shows how something looks on the rider.</summary>
    public void OnSpecificItemClicked(SingleItemData item)
    {
        _latestItemData = item;
        CharacterVisuals?.EquipItem(item.ItemId, item.EquipmentSlot);
        _page?.ShowChoice(item);
    }

    /// <summary>Keeps on what is shown.</summary>
    public void OnEquipPressed()
    {
        if (_latestItemData is not { } item || !CanEquip) return;
        EquipItem(item.ItemId, item.EquipmentSlot);
        _page?.ShowChoice(item);
    }

    /// <summary>Puts something on the rider, and keeps it on.</summary>
    public void EquipItem(int id, ItemEquipmentSlot slot)
    {
        if (Items is not { } items) return;
        items.SetWornItemToSlot(id, slot);
        items.SaveWornItems();
        CharacterVisuals?.EquipItem(id, slot, animateEquip: true);
        SoundController.Instance?.PlayEquipCosmeticSound();
    }

    /// <summary>The player owns something more.</summary>
    public void RefreshInventory() => PopulateItemsAccordingToState(CurrentSlot);

    /// <summary>Shows all that the player owns for a slot.</summary>
    public void PopulateItemsAccordingToState(ItemEquipmentSlot slot)
    {
        CurrentSlot = slot;
        _startIndex = 0;
        _owned = Items?.GetOwnedSlotItems(slot) ?? [];
        FillPage();
        SetFreeItemButton();
    }

    /// <summary>Somebody else has changed what the player wears.</summary>
    public void SetAllItemsToCurrentlyWorn()
    {
        foreach (ItemEquipmentSlot slot in Enum.GetValues<ItemEquipmentSlot>()) RevertSlotToWornItem(slot);
    }

    public void RevertSlotToWornItem(ItemEquipmentSlot slot) => CharacterVisuals?.EquipBackToPreviouslyEquippedItem(slot);

    /// <summary>Turns to the things for another part of the body.</summary>
    public void Toggle(ItemEquipmentSlot slot)
    {
        if (slot != CurrentSlot)
        {
            RevertSlotToWornItem(CurrentSlot);
            ShowSlot(slot);
        }

        Menu?.mainMenuCameraHandler?.SetCameraAccordingToState(MainMenuState.CustomizeCharacter, FindView(slot));
    }

    public void OnNextRowPressed() => Turn(PageSize);

    public void OnPreviousRowPressed() => Turn(-PageSize);

    /// <summary>The rider has the other body from now on, and keeps on what he shows.</summary>
    public void OnSwapGenderPressed()
    {
        CharacterVisuals?.SetGenderTo(!LocalProfileProvider.IsMale);
        _page?.ShowBody(LocalProfileProvider.IsMale);
        FillPage();
    }

    public void GoToShop() => ShopController.Instance?.OpenToCategory(Helpers.ItemEquipmentSlotToShopCategoryType(CurrentSlot));

    public void BackToPreviouslySelectedUI() => Menu?.SetMainMenuState(CameFrom);

    /// <summary>Its screen is seen.</summary>
    internal void Open(RiderPage page)
    {
        _page = page;
        _wornItemsAtStart = [.. Items?.PlayerWornItems ?? []];
        ShowRider(isShown: true, page.Room);
        _page.ShowBody(LocalProfileProvider.IsMale);
        ShowSlot(ItemEquipmentSlot.Head);
        AdManager.AdLoaded += SetFreeItemButton;
    }

    /// <summary>Another screen follows, which shows the rider in what he really wears.</summary>
    internal void Close()
    {
        AdManager.AdLoaded -= SetFreeItemButton;
        _page = null;
        _latestItemData = null;
        if (Items is not { } items) return;
        RevertSlotToWornItem(CurrentSlot);
        items.SaveWornItems();
        ShowRider(isShown: false);
        bool isChanged = !items.PlayerWornItems.AsSpan().SequenceEqual(_wornItemsAtStart);
        if (isChanged && PlayerPrefsHelper.HasAddedFriends) FriendListManager.AddProfile();
    }

    private static MainMenuCameraState FindView(ItemEquipmentSlot slot) => slot switch
    {
        ItemEquipmentSlot.Torso => MainMenuCameraState.Torso,
        ItemEquipmentSlot.Legs => MainMenuCameraState.Legs,
        _ => MainMenuCameraState.Head,
    };

    /// <summary>Lets the rider take the place of the bike.</summary>
    /// <param name="room">In whose middle he is shown.</param>
    internal void ShowRider(bool isShown, UIElement? room = null)
    {
        if (isShown) Stand?.FreePart = room;
        CharacterVisuals?.Object.IsActiveItself = isShown;
        foreach (SceneObject thing in AwayMeanwhile)
        {
            if (thing.IsAlive()) thing.IsActiveItself = !isShown;
        }
    }

    /// <summary>Begins with what the player wears there.</summary>
    private void ShowSlot(ItemEquipmentSlot slot)
    {
        _latestItemData = Items?.GetItemDataWithIdForSlot(Items.GetItemIdOfCurrentlyWornItemInSlot(slot), slot);
        PopulateItemsAccordingToState(slot);
        if (_latestItemData is not null) _page?.ShowChoice(_latestItemData);
    }

    private void Turn(int by)
    {
        int start = _startIndex + by;
        if (start < 0 || start >= _owned.Count) return;
        _startIndex = start;
        FillPage();
    }

    private void FillPage() =>
        _page?.Fill(CurrentSlot, _owned.Skip(_startIndex).Take(PageSize).ToList(), hasPrevious: _startIndex > 0, hasNext: _startIndex + PageSize < _owned.Count);
}
