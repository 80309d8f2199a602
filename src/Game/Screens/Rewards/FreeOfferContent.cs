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
    private const float LandGap = 0.12f;
    private const float CardWidth = 344f;
    private const float CardStep = 374f;

    private static readonly TextStyle Shout = TextStyles.Hero with { ShadowDrop = 8f, Shadow = Palette.Ink9.WithAlpha(0.55f), Wraps = false };

    private readonly BlazeGround _ground = new();
    private readonly UIElement _cards = new("cards");
    private readonly WorldSpacePreview _hero = new() { IsTouchTarget = true };
    private readonly Label _title = new("Yours!", Shout) { Place = Place.TopLeft(92f, 70f) };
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
        Children.Add([_ground, _hero, _cards, _title, _okButton, _equipButton]);
        SizeChanged += Arrange;
    }

    /// <summary>Gives things to wear, and shows them.</summary>
    public void SetData(IReadOnlyList<SingleItemData> items)
    {
        _itemData = items;
        foreach (SingleItemData item in items) ItemDataManager.Instance?.OnItemAddedToInventory(item.ItemId, item.EquipmentSlot);
        _ground.Show(ItemRarity.Rare);
        int[] worn = [.. ItemDataManager.Instance?.PlayerWornItems ?? []];
        _hero.SetCharacterItems(worn, LocalProfileProvider.IsMale);
        for (int i = 0; i < items.Count; i++)
        {
            SingleItemData item = items[i];
            var card = new VisualItemUI { Place = Place.TopLeft(i * CardStep, 0f, CardWidth, 420f) };
            card.SetImageAccordingToRarity(item);
            card.Children.Add(new Shape(Surfaces.Plate)
            {
                Place = Place.BottomRight(2f, 14f, 58f, 58f),
                Children = { new IconImage("Check", 36f) { Place = Place.Centre(36f, 36f), Colour = Palette.Go } },
            });
            _cards.Children.Add(card);
            Land(card, i, () =>
            {
                worn[(int)item.EquipmentSlot] = item.ItemId;
                _hero.SetCharacterItems(worn, LocalProfileProvider.IsMale, resetRotation: false);
                if (item == items[^1]) _hero.Cheer();
            });
        }

        Arrange();
    }

    /// <summary>Gives a bike with a paint job, and shows it.</summary>
    public void SetBikeData(Bike bike, SingleBikeItemData bikeSkin)
    {
        (_unlockedBike, _unlockedBikeItem) = (bike, bikeSkin);
        BikeDataManager.Instance?.UnlockBike(bike, shouldEquip: false);
        ItemDataManager.Instance?.OnItemAddedToInventory(bikeSkin.ItemId);
        _equipButton.OnClick = OnEquipBikeClicked;
        _ground.Show(ItemRarity.Legendary);
        _hero.SetBike(bike, bikeSkin.ItemId);
        Arrange();
    }

    public override void OnShowAnimationComplete() => World!.UI.Select(_equipButton);

    private void OnEquipClicked()
    {
        foreach (SingleItemData item in _itemData) Wear(new RewardData { storeItemType = RewardData.Type.Character, id = item.ItemId, equipSlot = item.EquipmentSlot });
        CloseFromContent();
    }

    private void OnEquipBikeClicked()
    {
        Wear(new RewardData { storeItemType = RewardData.Type.BikeItem, bike = _unlockedBike, id = _unlockedBikeItem!.ItemId });
        MainMenuUI.Instance?.CustomizeBikeUI?.SelectBikeWithID(_unlockedBike);
        CloseFromContent();
    }

    private void OnOkClicked() => CloseFromContent();

    private static void Wear(RewardData gift) => IRewardScreens.Current?.Equip(gift);

    /// <summary>From above, one after the other; with each one the rider wears one thing more.</summary>
    private void Land(VisualItemUI card, int place, Action landed)
    {
        card.Alpha = 0f;
        Vector2 ground = card.Rect.AnchoredPosition;
        World!.Tweens.Run(1f, 0f, LandSeconds, way =>
        {
            card.Alpha = 1f;
            card.Rect.AnchoredPosition = ground + new Vector2(0f, 700f * way);
        }).With(Easing.EaseOutBack).After(0.3f + place * LandGap).InRealTime().OnComplete(landed);
    }

    private void Arrange()
    {
        bool isUpright = Rect.Size.Y > Rect.Size.X;
        float width = MathF.Max(1, _itemData.Count) * CardStep;
        float growth = isUpright ? MathF.Min(1f, (Rect.Size.X - 110f) / width) : 1f;
        _cards.Rect.LocalScale = new Vector3(growth, growth, 1f);
        _cards.Place = isUpright ? Place.BottomLeft(70f, 260f, width, 420f) : Place.Left(84f, width, 420f);
        if (_itemData.Count == 0) _hero.Place = Place.Fill(-100f, 130f, -100f, 70f);
        else _hero.Place = isUpright ? Place.Fill(40f, 220f, 40f, 690f) : Place.TopRight(-20f, -30f, 940f, Rect.Size.Y + 150f);
    }
}
