using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>The picture of something to wear, on a leaning card in the colour of its rarity.</summary>
public sealed class VisualItemUI : Graphic
{
    public const float Corner = 24f;
    private const float Tread = 9f;

    private static readonly ShapeStyle Ring = Surfaces.Plain(Palette.Cream, Corner + 14f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle Gap = Surfaces.Plain(Palette.Ink9, Corner + 6f) with { Lean = Surfaces.Lean };
    private static readonly Colour PictureShadow = Palette.Shadow.WithAlpha(0.3f);

    /// <summary>From where to where, in shares of the card's width, and how bright.</summary>
    private static readonly (float From, float To, float Light)[] Stripes = [(0.34f, 0.47f, 0.13f), (0.52f, 0.65f, 0.09f), (0.70f, 0.83f, 0.05f)];

    private RarityLook _look = RarityLook.Of(ItemRarity.Default);
    private Texture? _picture;
    private string _wanted = "";
    private Icon? _shadow;
    private bool _isSelected;

    public VisualItemUI()
        : base("item") => Place = Place.Fill();

    /// <summary>In green whatever its rarity is: for gifts.</summary>
    public bool IsGift { get; set; }

    /// <summary>How high the picture is, as a share of the card. A small one leaves room below it.</summary>
    public float PictureShare { get; init; } = 1.02f;

    /// <summary>A light edge, for the moment in which it is won.</summary>
    public float EdgeWidth { get; init; }

    /// <summary>A press sinks it so far.</summary>
    public float Sink { get; set; }

    /// <summary>Shows an item, or a shadow of one until its picture is there.</summary>
    public void SetImageAccordingToRarity(SingleItemData item)
    {
        _look = RarityLook.Of(IsGift ? ItemRarity.Common : item.ItemRarity);
        string wanted = RunTimeSpriteHandler.GetKey(item);
        if (_wanted == wanted) return;
        (_wanted, _picture, _shadow) = (wanted, null, FindIcon(item.EquipmentSlot));
        RunTimeSpriteHandler.Instance?.AddScreenshotRequest(item, picture =>
        {
            if (_wanted == wanted) _picture = picture;
        });
    }

    /// <summary>Shows anything else that has a picture.</summary>
    public void SetPicture(Texture? picture, ItemRarity rarity) => (_look, _wanted, _picture, _shadow) = (RarityLook.Of(IsGift ? ItemRarity.Common : rarity), "", picture, null);

    public void SetIsSelected(bool isSelected) => _isSelected = isSelected;

    /// <summary>A sign for the things of a slot.</summary>
    internal static Icon? FindIcon(ItemEquipmentSlot slot) => Icons.Find(slot switch
    {
        ItemEquipmentSlot.Head => "Rider",
        ItemEquipmentSlot.Legs or ItemEquipmentSlot.Feet => "Pants",
        _ => "Torso",
    });

    protected override void Paint(Painter painter)
    {
        Rectangle card = Rect.Area;
        if (_isSelected)
        {
            painter.Shape(Grow(card, 14f), Ring with { Shadow = Palette.Shadow.WithAlpha(0.5f), ShadowOffset = new Vector2(0f, -14f), ShadowBlur = 24f });
            painter.Shape(Grow(card, 6f), Gap);
        }

        var style = new ShapeStyle { Corners = new Vector4(Corner), Lean = Surfaces.Lean, Fill = _look.Tread };
        if (!_isSelected)
        {
            painter.Shape(card with { Y = card.Y - Tread }, style with { Shadow = Palette.Shadow.WithAlpha(0.35f), ShadowOffset = new Vector2(0f, -9f), ShadowBlur = 22f });
        }

        card = card with { Y = card.Y - Sink };
        painter.Shape(card, style with { Top = _look.Top * Colour, Bottom = _look.Bottom * Colour });
        foreach ((float from, float to, float light) in Stripes)
        {
            var stripe = new Rectangle(card.X + card.Width * from, card.Y, card.Width * (to - from), card.Height);
            painter.Shape(stripe, new ShapeStyle { Lean = Surfaces.Lean, Fill = Colour.White.WithAlpha(light) });
        }

        if (EdgeWidth > 0f) painter.Shape(card, style with { Fill = Colour.Clear, Edge = Palette.Cream, EdgeWidth = EdgeWidth });
        PaintItem(painter, card);
    }

    private static Rectangle Grow(in Rectangle area, float by) => new(area.X - by, area.Y - by, area.Width + 2f * by, area.Height + 2f * by);

    /// <summary>It is a little larger than its card.</summary>
    private void PaintItem(Painter painter, in Rectangle card)
    {
        float size = card.Height * (_picture is null ? 0.5f : PictureShare);
        float lift = MathF.Max(0f, 1f - PictureShare) * card.Height * 0.4f;
        var area = new Rectangle(card.Centre.X - size * 0.5f, card.Centre.Y - size * 0.5f + lift, size, size);
        if (_picture is { IsDestroyed: false } picture)
        {
            var whole = new Rectangle(0f, 0f, 1f, 1f);
            painter.Picture(picture, area with { Y = area.Y - 8f }, whole, PictureShadow);
            painter.Picture(picture, area with { Y = area.Y + 4f }, whole, Colour.White);
        }
        else if (_shadow is { } shadow)
        {
            painter.Icon(shadow, area, Palette.Ink9.WithAlpha(0.2f));
        }
    }
}
