using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Shop;

/// <summary>A card as high as the shelf, with its price at the foot. All that is on it grows with it.</summary>
public abstract class ShopItemUI_Large : ShopItemUI
{
    /// <summary>At this height everything on it has its own size.</summary>
    private const float UsualHeight = 560f;

    private const float Corner = 34f;

    private static readonly ShapeStyle Ground = new()
    {
        Top = Colour.FromHex("#3C8092"), Bottom = Colour.FromHex("#1F4A57"), Corners = new Vector4(Corner), Lean = Surfaces.Lean,
    };

    private static readonly ShapeStyle Tread = Surfaces.Plain(Palette.Ink8, Corner) with
    {
        Lean = Surfaces.Lean, Shadow = Palette.Shadow.WithAlpha(0.4f), ShadowOffset = new Vector2(0f, -14f), ShadowBlur = 36f,
    };

    private static readonly ButtonSize PriceSize = ButtonSize.Normal with { Height = 96f, Text = ButtonSize.Normal.Text with { Size = 42f } };

    /// <summary>From where to where, in shares of the card's width, and how bright.</summary>
    private static readonly (float From, float To, float Light)[] Stripes = [(0.26f, 0.42f, 0.4f), (0.48f, 0.64f, 0.28f), (0.70f, 0.86f, 0.14f)];

    private float _sink;

    private protected ShopItemUI_Large(string name)
        : base(name)
    {
        FocusCorners = new Vector4(Corner);
        Face.Children.Add(PriceLabel);
        Children.Add(Face);
        SizeChanged += Arrange;
    }

    /// <summary>What there is to see on it.</summary>
    private protected UIElement Face { get; } = new("face");

    private protected GenericButton PriceLabel { get; } = new() { Size = PriceSize, IsTouchable = false };

    private protected Colour StripeColour { get; set; } = Colour.White;

    protected override void OnEnabled() => Arrange();

    protected override void OnStateChanged()
    {
        _sink = IsPressed ? PressDepth : 0f;
        Arrange();
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        float size = Rect.Size.Y / UsualHeight;
        Rectangle area = Rect.Area;
        painter.Shape(area with { Y = area.Y - 12f * size }, Tread);
        area = area with { Y = area.Y - _sink };
        float light = IsHovered && !IsPressed ? 1.1f : 1f;
        painter.Shape(area, Ground with { Top = Ground.Top.Brighten(light), Bottom = Ground.Bottom.Brighten(light) });
        foreach ((float from, float to, float share) in Stripes)
        {
            // They fade out before the foot, and keep their line with the card's edges.
            float height = area.Height * 0.75f;
            float aside = MathF.Tan(float.DegreesToRadians(Surfaces.Lean)) * (area.Height - height) * 0.5f;
            var stripe = new Rectangle(area.X + area.Width * from + aside, area.Top - height, area.Width * (to - from), height);
            painter.Shape(stripe, new ShapeStyle { Top = StripeColour.WithAlpha(share), Bottom = StripeColour.WithAlpha(0f), Lean = Surfaces.Lean });
        }
    }

    /// <summary>Places what is on its face, which is so wide.</summary>
    private protected abstract void Fit(float width);

    private void Arrange()
    {
        float growth = Rect.Size.Y / UsualHeight;
        if (growth <= 0f) return;
        float width = Rect.Size.X / growth;
        Face.Place = Place.Centre(width, UsualHeight, up: -_sink);
        Face.Rect.LocalScale = new Vector3(growth, growth, 1f);
        PriceLabel.Place = Place.AlongBottom(96f, 28f, 10f, 52f);
        Fit(width);
    }
}
