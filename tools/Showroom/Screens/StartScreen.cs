/*
 * Builds the start screen from sample values in its constructor: two shades and the logo, the
 * player's panel, the wallet, a row of tiles and the large play button. Private methods make the
 * pieces, and they share the text styles and the button face held in static fields. No handler is
 * attached to any control here, so this is a picture of the screen and not its behaviour.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Screens;

/// <summary>The first screen, with sample data.</summary>
internal sealed class StartScreen : UIElement
{
    /// <summary>
    /// The amounts, the names on the tiles, the player's name and the level under the play button
    /// use or derive from this, so a change here reaches them all.
    /// </summary>
    private static readonly TextStyle Words = new() { Size = 34f, Weight = 800, LineHeight = 1.1f, Spacing = -0.02f, Wraps = false };
    private static readonly TextStyle Amount = Words with { HasEvenFigures = true };
    /// <summary>
    /// Borrows its colours from the normal button, so that tiles and plus buttons follow when that
    /// look changes.
    /// </summary>
    private static readonly ShapeStyle Face = new()
    {
        Top = ButtonLook.Normal.FaceTop,
        Bottom = ButtonLook.Normal.FaceBottom,
        Corners = new Vector4(16f),
    };

    public StartScreen()
        : base("start")
    {
        Place = Place.Fill();
        // The shades come first, to lie behind what they make readable. The blueprints get null in
        // place of a plus button, and tiles with 0 news get no mark.
        Children.Add(
        [
            Shade(Place.AlongTop(260f, 0f, -LayoutBox.Reach, -LayoutBox.Reach), 0.42f, 0f),
            Shade(Place.AlongBottom(302f, 0f, -LayoutBox.Reach, -LayoutBox.Reach), 0f, 0.55f),
            new IconImage("Logo", 250f) { Place = Place.TopLeft(50f, 176f, 1130f, 250f) },
            MakePlayer(),
            new UIElement("wallet")
            {
                Place = Place.TopRight(40f, 32f),
                Layout = new RowLayout(14f),
                Children = { Chip("Coin", "12,480", MakePlus()), Chip("Gem", "86", MakePlus()), Chip("Blueprint", "34", null) },
            },
            new UIElement("tiles")
            {
                Place = Place.BottomLeft(0f, 0f),
                Layout = new RowLayout(-6f),
                Children =
                {
                    Tile("Tools", "Garage", 0, isFirst: true),
                    Tile("Events", "Events", 1),
                    Tile("Friends", "Friends", 3),
                    Tile("Gear", "Settings", 0),
                },
            },
            MakePlay(),
        ]);
    }

    /// <summary>
    /// Both ends have the same ink and differ in opacity: 0.42 to 0 darkens towards the upper edge,
    /// 0 to 0.55 towards the lower one, and the middle stays clear. It is no touch target, since it
    /// spreads over a wide area only to be seen.
    /// </summary>
    private static Shape Shade(Place place, float top, float bottom) =>
        new(new ShapeStyle { Top = Palette.Ink9.WithAlpha(top), Bottom = Palette.Ink9.WithAlpha(bottom) }) { Place = place, IsTouchTarget = false };

    /// <summary>
    /// Places count from the corner of the panel, which is 532 wide. The bar ends at 120 + 300 =
    /// 420 and the level tag spans 440 to 500, so a longer bar soon runs into the tag. The face
    /// consists of two icons of the same size, one over the other, because each has its own colour.
    /// </summary>
    private static Shape MakePlayer() => new(Surfaces.Chip with { Corners = new Vector4(30f) })
    {
        Place = Place.TopLeft(40f, 32f, 532f, 112f),
        Children =
        {
            new Shape(Surfaces.Plain(Palette.Ink5, 25f))
            {
                Place = Place.TopLeft(12f, 12f, 88f, 88f),
                Children =
                {
                    new IconImage("FaceHelmet", 88f) { Place = Place.Fill(), Colour = Palette.Flame },
                    new IconImage("FacePeak", 88f) { Place = Place.Fill(), Colour = Palette.Sun },
                },
            },
            new Label("Robin", Words) { Place = Place.TopLeft(120f, 22f) },
            new ProgressBar { Place = Place.TopLeft(120f, 70f, 300f, 20f), Value = 0.64f },
            LevelTag.Make("14", 60f, Place.TopLeft(440f, 26f, 60f, 60f)),
        },
    };

    /// <summary>
    /// Null for more leaves out the last child, and the padding on that side grows from 10 to 24,
    /// so that the amount doesn't crowd the round end.
    /// </summary>
    private static Shape Chip(string icon, string amount, Control? more) => new(Surfaces.Chip)
    {
        BestSize = new Vector2(0f, 72f),
        Layout = new RowLayout(12f) { Padding = new Insets(16f, 0f, more is null ? 24f : 10f, 0f) },
        Children =
        {
            new IconImage(icon, 44f),
            new Label(amount, Amount),
            more,
        },
    };

    /// <summary>
    /// The control is 56 wide but its face only 52, set against the right edge, so 4 units on the
    /// left belong to the control without being painted. The middle of the face is therefore at 30
    /// instead of 28, which is why the icon moves 2 to the right.
    /// </summary>
    private static Control MakePlus() => new("more")
    {
        Place = Place.Centre(56f, 52f),
        Children =
        {
            new Shape(Face) { Place = Place.Right(0f, 52f, 52f), IsTouchTarget = false },
            new IconImage("Plus", 30f) { Place = Place.Centre(right: 2f) },
        },
    };

    /// <summary>
    /// The ground ends 8 before the right edge, and the row lets tiles overlap by 6, so a gap of 2
    /// shows between neighbours. The first tile stretches its ground beyond the layout box, to
    /// leave no gap at the side of the screen.
    /// </summary>
    private static Control Tile(string icon, string name, int news, bool isFirst = false)
    {
        ShapeStyle ground = Face with
        {
            Corners = new Vector4(26f, 26f, 0f, 0f),
            Lean = Surfaces.Lean,
            Shadow = Palette.Shadow.WithAlpha(0.3f),
            ShadowBlur = 26f,
        };
        return new Control(name)
        {
            Place = Place.Centre(208f, 156f),
            Children =
            {
                new Shape(ground) { Place = Place.Fill(left: isFirst ? -LayoutBox.Reach : 0f, right: 8f), IsTouchTarget = false },
                new UIElement
                {
                    Place = Place.Centre(),
                    Layout = new ColumnLayout(8f) { Alignment = Spot.Top },
                    Children = { new IconImage(icon, 64f), new Label(name, Words with { Size = 30f }) },
                },
                news > 0 ? Mark(news) : null,
            },
        };
    }

    /// <summary>
    /// A corner radius of 22 on a square of 44 makes a circle. The offset of -20 lets it stick out
    /// above the tile.
    /// </summary>
    private static Shape Mark(int count) => new(Surfaces.Plain(Palette.Flame, 22f) with { Edge = Palette.Cream, EdgeWidth = 4f })
    {
        Place = Place.TopRight(14f, -20f, 44f, 44f),
        IsTouchTarget = false,
        Children = { new Label($"{count}", new TextStyle { Size = 24f, Weight = 900, LineHeight = 1f }) { Place = Place.Centre() } },
    };

    private static Control MakePlay()
    {
        // The ground begins 24 inside the control and runs on beyond the layout box at the right,
        // so its end isn't seen on wider screens. The shadow is moved to the left, the side on
        // which the ground has a visible edge.
        ShapeStyle ground = new()
        {
            Top = ButtonLook.Main.FaceTop,
            Bottom = ButtonLook.Main.FaceBottom,
            Corners = new Vector4(38f, 0f, 0f, 0f),
            Lean = Surfaces.Lean,
            Shadow = Palette.Shadow.WithAlpha(0.35f),
            ShadowOffset = new Vector2(-14f, 0f),
            ShadowBlur = 34f,
        };
        return new Control("Play")
        {
            Place = Place.BottomRight(0f, 0f, 730f, 300f),
            Children =
            {
                new Shape(ground) { Place = Place.Fill(left: 24f, right: -LayoutBox.Reach), IsTouchTarget = false },
                new IconImage("Play", 116f) { Place = Place.TopLeft(106f, 62f) },
                new Label("Play", TextStyles.Hero with { Spacing = -0.04f }) { Place = Place.TopLeft(240f, 46f) },
                new Label("13 - Broken Bridge", Words with { Weight = 700, LineHeight = 1.2f, Spacing = -0.015f })
                {
                    Place = Place.TopLeft(122f, 204f),
                    Colour = Palette.Cream,
                },
            },
        };
    }
}
