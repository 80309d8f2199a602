/*
 * Hands a gift to the player and then presents it. SetData and SetBikeData first add the gift to
 * the player's belongings and only then fill the view, so Ok can close without losing anything.
 * Equip sends the gift as RewardData to IRewardScreens.Current, which puts it on, and closes as
 * well. The outfit on the hero while cards land is a preview and changes nothing that is saved.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A gift: things to wear, or a bike in a paint of its own. It is the player's before it is seen; it can be put on at once.</summary>
public sealed class FreeOfferContent : BaseCustomContent
{
    private const float LandSeconds = 0.24f;
    /// <summary>
    /// Half of LandSeconds, so each card sets off while the one before it is halfway down.
    /// </summary>
    private const float LandGap = 0.12f;

    /// <summary>A rider with his arms up.</summary>
    private static readonly Bounds CheeringRider = Bounds.Around(new Vector3(0f, 1.12f, 0f), new Vector3(0.5f, 2.5f, 0.5f));

    private readonly OutfitView _view = new("Yours!");
    private readonly GenericButton _equipButton;
    private readonly GenericButton _okButton;
    private IReadOnlyList<SingleItemData> _itemData = [];
    private Bike _unlockedBike;
    private SingleBikeItemData? _unlockedBikeItem;

    public FreeOfferContent()
        : base("gift")
    {
        Place = Place.Fill();
        _equipButton = new GenericButton("Equip", OnEquipClicked) { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f) };
        _okButton = new GenericButton("Ok", OnOkClicked) { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) };
        Children.Add([_view, _okButton, _equipButton]);
    }

    /// <summary>Gives things to wear, and shows them.</summary>
    public void SetData(IReadOnlyList<SingleItemData> items)
    {
        // Kept for OnEquipClicked, which puts on the same things later.
        _itemData = items;
        foreach (SingleItemData item in items) ItemDataManager.Instance?.OnItemAddedToInventory(item.ItemId, item.EquipmentSlot);
        _view.Begin(ItemRarity.Rare);
        // The spread makes a new array, so the callbacks below can dress the hero without changing
        // what the player really wears.
        int[] worn = [.. ItemDataManager.Instance?.PlayerWornItems ?? []];
        _view.Hero.SetCharacterItems(worn, LocalProfileProvider.IsMale);
        _view.Hero.Frame(CheeringRider);
        for (int i = 0; i < items.Count; i++)
        {
            SingleItemData item = items[i];
            VisualItemUI card = _view.AddCard(isOwned: true);
            card.SetImageAccordingToRarity(item);
            // The callback runs when this card has landed. Each turn of the loop has its own item,
            // while worn is shared, so the outfit grows with each card.
            Land(card, i, () =>
            {
                // The slot's number is the index into the worn ids.
                worn[(int)item.EquipmentSlot] = item.ItemId;
                _view.Hero.SetCharacterItems(worn, LocalProfileProvider.IsMale, resetRotation: false);
                if (item == items[^1]) _view.Hero.Cheer();
            });
        }
    }

    /// <summary>Gives a bike with a paint job, and shows it.</summary>
    public void SetBikeData(Bike bike, SingleBikeItemData bikeSkin)
    {
        (_unlockedBike, _unlockedBikeItem) = (bike, bikeSkin);
        // Unlocking does not select the bike; that is left to the Equip button.
        BikeDataManager.Instance?.UnlockBike(bike, shouldEquip: false);
        ItemDataManager.Instance?.OnItemAddedToInventory(bikeSkin.ItemId);
        // OnEquipClicked goes through _itemData, which is not filled here, so the button gets a
        // handler for the bike.
        _equipButton.OnClick = OnEquipBikeClicked;
        _view.Begin(ItemRarity.Legendary);
        _view.Hero.SetBike(bike, bikeSkin.ItemId);
    }

    public override void OnShowAnimationComplete() => World!.UI.Select(_equipButton);

    private void OnEquipClicked()
    {
        foreach (SingleItemData item in _itemData) Wear(new RewardData { storeItemType = RewardData.Type.Character, id = item.ItemId, equipSlot = item.EquipmentSlot });
        CloseFromContent();
    }

    private void OnEquipBikeClicked()
    {
        // SetBikeData sets the paint before it installs this handler, so the paint is not null
        // here.
        Wear(new RewardData { storeItemType = RewardData.Type.BikeItem, bike = _unlockedBike, id = _unlockedBikeItem!.ItemId });
        MainMenuUI.Instance?.CustomizeBikeUI?.SelectBikeWithID(_unlockedBike);
        CloseFromContent();
    }

    private void OnOkClicked() => CloseFromContent();

    /// <summary>
    /// Without a current reward screen nothing is put on, but the gift stays in the inventory.
    /// </summary>
    private static void Wear(RewardData gift) => IRewardScreens.Current?.Equip(gift);

    /// <summary>From above, one after the other; with each one the rider wears one thing more.</summary>
    private void Land(VisualItemUI card, int place, Action landed)
    {
        // Hidden until its tween first moves it; otherwise it would lie in its final place during
        // the delay.
        card.Alpha = 0f;
        Vector2 ground = card.Rect.AnchoredPosition;
        // The way runs from 1 to 0, so the card starts 700 units above its ground. EaseOutBack
        // overshoots, which takes it slightly below before it settles. The third card, place 2,
        // starts after 0.3 + 2 * 0.12 = 0.54 seconds and lands at 0.78. The content must be in a
        // World by now.
        World!.Tweens.Run(1f, 0f, LandSeconds, way =>
        {
            card.Alpha = 1f;
            card.Rect.AnchoredPosition = ground + new Vector2(0f, 700f * way);
        }).With(Easing.EaseOutBack).After(0.3f + place * LandGap).InRealTime().OnComplete(landed);
    }
}
