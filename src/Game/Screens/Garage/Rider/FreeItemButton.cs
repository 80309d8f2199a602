/*
 * A card that shows one item and passes a click on to the action it was given, after the button
 * sound. Show decides by its item whether the card is there at all, and the pressed state only
 * moves the picture inside.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>The day's free thing, on a green card with the sign of an advert.</summary>
public sealed class FreeItemButton : Control
{
    private static readonly ShapeStyle Plate = Surfaces.Plain(Palette.Cream, 13f) with { Lean = Surfaces.Lean };

    private readonly VisualItemUI _visual = new() { IsGift = true };
    private readonly Action _press;

    public FreeItemButton(Action press)
        : base("free item")
    {
        _press = press;
        (FocusCorners, FocusLean) = (new Vector4(VisualItemUI.Corner), Surfaces.Lean);
        var sign = new IconImage("Ad", 38f) { Place = Place.Centre(), Colour = Colour.FromHex("#0F5A33") };
        // The plate with the sign is no touch target, so that it doesn't take presses meant for
        // the card.
        Children.Add([_visual, new Shape(Plate) { Place = Place.BottomLeft(6f, 12f, 66f, 56f), IsTouchTarget = false, Children = { sign } }]);
    }

    public void Show(SingleItemData? item)
    {
        // Null hides the whole button; the picture keeps the last item until another comes.
        IsActiveItself = item is not null;
        if (item is not null) _visual.SetImageAccordingToRarity(item);
    }

    protected override void OnClicked()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        _press();
    }

    protected override void OnStateChanged() => _visual.Sink = IsPressed ? 7f : 0f;
}
