/*
 * Puts one owned item on a card with a check mark and a news dot. SetItem stores the item, hands
 * its picture to VisualItem and ends in Refresh, which reads the screen's latest item and the
 * ItemDataManager to set the three signs. A press first takes away the item's news, then either
 * passes the item to the screen or refreshes the card itself.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>A card with something that the player owns. Who presses it puts it on the rider, to see how it looks.</summary>
public sealed class SingleItemPreviewUI : Control
{
    private const float PressDepth = 7f;

    private static readonly ShapeStyle Plate = Surfaces.Plain(Palette.Cream, 14f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle News = Surfaces.Plain(Palette.Flame, 19f) with { EdgeWidth = 5f, Edge = Palette.Cream };

    private readonly UIElement _marks;
    private readonly Shape _news = new(News) { Place = Place.TopRight(-12f, -12f, 38f, 38f), IsTouchTarget = false };
    private readonly CustomizePlayerUI _screen;
    private SingleItemData? _item;

    public SingleItemPreviewUI(CustomizePlayerUI screen)
        : base("card")
    {
        _screen = screen;
        (FocusCorners, FocusLean) = (new Vector4(VisualItemUI.Corner), Surfaces.Lean);
        _marks = new Shape(Plate)
        {
            Place = Place.BottomRight(2f, 12f, 46f, 46f),
            IsTouchTarget = false,
            Children = { new IconImage("Check", 28f) { Place = Place.Centre(), Colour = Palette.Go } },
        };
        Children.Add([VisualItem, _marks, _news]);
    }

    public VisualItemUI VisualItem { get; } = new();

    /// <summary>Nothing while its place on the page is free.</summary>
    public SingleItemData? Item => _item;

    public void SetItem(SingleItemData? data)
    {
        _item = data;
        IsActiveItself = data is not null;
        // An empty card is only hidden: its old picture and signs stay as they were until the next
        // item replaces them.
        if (data is null) return;
        VisualItem.SetImageAccordingToRarity(data);
        Refresh();
    }

    /// <summary>The player has chosen or put on something.</summary>
    public void Refresh()
    {
        if (_item is not { } item || ItemDataManager.Instance is not { } items) return;
        // Selected and worn are separate questions: the frame follows the latest item on the
        // screen, the check mark what the slot holds now, so a card can show one without the
        // other.
        VisualItem.SetIsSelected(_screen.GetLatestItemId() == item.ItemId);
        _marks.IsActiveItself = items.GetItemIdOfCurrentlyWornItemInSlot(item.EquipmentSlot) == item.ItemId;
        _news.IsActiveItself = items.ShouldNotificationBeVisibleForItem(item.EquipmentSlot, item.ItemId);
    }

    protected override void OnClicked()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        if (_item is not { } item) return;
        ItemDataManager.Instance?.RemoveNotificationFromItem(item.EquipmentSlot, item.ItemId);
        // Pressing the latest item again changes nothing on the screen, so the card reads its
        // signs anew here to drop the dot whose news was just removed.
        if (_screen.GetLatestItemId() != item.ItemId) _screen.OnSpecificItemClicked(item);
        else Refresh();
    }

    protected override void OnStateChanged()
    {
        VisualItem.Sink = IsPressed ? PressDepth : 0f;
        // A press wins over hovering, so a held card sinks without being brightened.
        VisualItem.Colour = IsHovered && !IsPressed ? new Colour(1.12f, 1.12f, 1.12f) : Colour.White;
    }
}
