/*
 * Paints a card for something to wear, as two stacked shapes with an icon on top. Show takes the
 * colours from the item's rarity and picks the icon, and Paint uses only what the last Show left
 * behind.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>Something to wear, on a leaning card in the colour of its rarity.</summary>
internal sealed class ItemCard : Graphic
{
    private RarityLook _look;
    private Icon? _icon;

    public ItemCard()
        : base("card")
    {
    }

    public void Show(SingleItemData item)
    {
        _look = RarityLook.Of(item.ItemRarity);
        _icon = Icons.Find(item.EquipmentSlot == ItemEquipmentSlot.Head ? "Rider" : "Customize");
    }

    protected override void Paint(Painter painter)
    {
        Rectangle card = Rect.Area;
        var style = new ShapeStyle { Corners = new Vector4(28f), Lean = Surfaces.Lean, Fill = _look.Tread };
        // Painted first and nine units lower, so a rim in the tread colour shows beneath the face.
        painter.Shape(card with { Y = card.Y - 9f }, style with { Shadow = Palette.Shadow.WithAlpha(0.45f), ShadowOffset = new Vector2(0f, -14f), ShadowBlur = 34f });
        painter.Shape(card, style with { Top = _look.Top, Bottom = _look.Bottom, Edge = Palette.Cream, EdgeWidth = 7f });
        if (_icon is null) return;
        // A card 200 units high gets an icon of 120, centred.
        float size = card.Height * 0.6f;
        painter.Icon(_icon, new Rectangle(card.Centre.X - size * 0.5f, card.Centre.Y - size * 0.5f, size, size), Colour.White);
    }
}
