/*
 * Checks the layout components that fit an element to its neighbours, its text or the screen. A
 * test hangs a component on an element in the shared canvas, runs frames so that it takes effect,
 * then changes what it depends on and measures again. AreaOf turns screen pixels back into canvas
 * units, so the expected numbers can be read against the places below. The stretching test is the
 * exception: it calls SetStretch itself and compares anchors through Describe.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Fitting;
using static Korvalo.Game.Screens.Framework.Fitting.StretchToDirectionUI;

namespace Korvalo.Game.Tests.Screens;

public sealed class FittingTests : IDisposable
{
    private readonly TestGame _game = new();
    /// <summary>
    /// The room reaches from 100 to 1100 across and from 100 to 700 up. The other element covers
    /// its upper left corner, up to 200 across and from 580 up.
    /// </summary>
    private readonly UIElement _room = new() { Place = Place.BottomLeft(100f, 100f, 1000f, 600f) };
    private readonly UIElement _other = new() { Place = Place.BottomLeft(0f, 580f, 200f, 400f) };
    private readonly Canvas _canvas;

    public FittingTests() => _canvas = _game.Scene.Add(new Canvas { Children = { _room, _other } });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EdgesKeepClearOfOtherElements()
    {
        var element = new UIElement { Place = Place.Fill(), Components = { new AnchorToRect { topAnchor = _other.Rect, leftAnchor = _other.Rect, leftAnchorPercent = 0.5f, rightAnchor = _room.Rect, rightAnchorPercent = -1f } } };
        _room.Children.Add(element);
        _game.RunFrames(3);
        // The left edge is at 150, halfway between the room's edge at 100 and the other's at 200.
        // The height of 480 ends at 580, where the other begins, and the right edge stays at 1100.
        Assert.Equal(new Rectangle(150f, 100f, 950f, 480f), AreaOf(element));

        _other.Rect.SizeDelta = new Vector2(200f, 60f);
        // The other now starts at 700, just above the room, so nothing is left to keep clear of at
        // the top and the full height returns.
        _other.Place = Place.BottomLeft(0f, 700f, 200f, 60f);
        _game.RunFrames(3);
        Assert.Equal(new Rectangle(150f, 100f, 950f, 600f), AreaOf(element));
    }

    [Fact]
    public void SizesFollowThoseOfOtherElements()
    {
        var element = new UIElement { Place = Place.Fill(), Components = { new AdjustRectSizeAccordingToRect { otherRect = _other.Rect } } };
        _room.Children.Add(element);
        _game.RunFrames();
        // The width shrinks by half of the other's, shared between both sides: 1000 - 100 = 900
        // from 150 on. With the other at 400 it is 800 from 200 on.
        Assert.Equal(new Rectangle(150f, 100f, 900f, 600f), AreaOf(element));
        _other.Place = Place.BottomLeft(0f, 580f, 400f, 400f);
        _game.RunFrames();
        Assert.Equal(new Rectangle(200f, 100f, 800f, 600f), AreaOf(element));
    }

    /// <summary>Left edge, width, lower and upper edge; S grows up and down, W sideways. What is off or has no size isn't placed.</summary>
    [Theory]
    [InlineData("0.4 0-0.5, 0.4 0-0.5, 0.4 0-0.5", "0-0.4 0-0.5, 0.4-0.8 0-0.5, 0.6-1 0-0.5")]
    [InlineData("0.3 0-0.3, 0.3 0.7-1, 0.3 0.4-0.5 S", "0-0.3 0-0.3, 0-0.3 0.7-1, 0-0.3 0.3-0.7")]
    [InlineData("0.2 0-1 W, 0.3 0-1, 0.1 0-1 W", "0-0.2 0-1, 0.2-0.5 0-1, 0.5-1 0-1")]
    [InlineData("0.5 0-1, 0.5 0-1, 0.4 0.2-0.4 W", "0-0.5 0-1, 0.5-1 0-1, 0-1 0.2-0.4")]
    [InlineData("0.3 0.6-0.6, 0 0-1, 0.2 0-0.5 S", "9, 9, 0-0.2 0-1")]
    public void ElementsFindTheirPlaceAndGrow(string wanted, string expected)
    {
        var stretch = new StretchToDirectionUI();
        _room.Components.Add(stretch);
        // One element is its width, its band from lower to upper edge and, if it may grow, a
        // letter. Without a letter the last part is the band, which matches neither S nor W.
        foreach (string[] parts in wanted.Split(", ").Select(static one => one.Split(' ')))
        {
            float[] band = [.. parts[1].Split('-').Select(float.Parse)];
            // The size of 9 remains if the element isn't placed, and Describe recognises it by
            // that.
            var element = new UIElement { Place = Place.BottomLeft(9f, 9f, 9f, 9f) };
            _room.Children.Add(element);
            stretch.strecthedElements.Add(new StretchData
            {
                Rect = element.Rect,
                XMinMax = new Vector2(0f, float.Parse(parts[0])),
                YMinMax = new Vector2(band[0], band[1]),
                StretchYWhenPossible = parts[^1] == "S",
                StretchXWhenPossible = parts[^1] == "W",
            });
        }

        // Three elements 0.4 wide in one band start at 0, at 0.4 and, as 0.8 would run over the
        // edge, at 0.6. In the second case the last one is 0.4-0.5 high and grows to 0.3-0.7,
        // filling the gap between its neighbours.
        stretch.SetStretch();
        Assert.Equal(expected, string.Join(", ", _room.Children.Select(static child => Describe(((UIElement)child).Rect))));
    }

    [Fact]
    public void ABubbleIsAsLargeAsItsWords()
    {
        var words = new Label("Hello") { Place = Place.Fill() };
        var bubble = new UIElement
        {
            Place = Place.BottomLeft(0f, 0f, 10f, 10f),
            Components = { new TextSizer { text = words, padding = new Vector2(20f, 10f), minSize = new Vector2(40f, 0f), maxSize = new Vector2(300f, 500f) } },
            Children = { words },
        };
        _canvas.Children.Add(bubble);
        _game.RunFrames();
        Vector2 small = bubble.Rect.Size;
        Assert.Equal(words.NaturalSize + new Vector2(20f, 10f), small);
        words.Text = "Hello, and how are you on this long and sunny afternoon?";
        _game.RunFrames();
        // The words may not get wider than the maximum of 300, to which 20 of padding are added.
        // The rest of the sentence wraps, hence the greater height.
        Assert.InRange(bubble.Rect.Size.X, 250f, 320f);
        Assert.True(bubble.Rect.Size.Y > small.Y * 2f);
    }

    [Fact]
    public void TextsOfAGroupHaveOneSize()
    {
        Label[] texts = [new("Go") { Place = Place.Centre(300f, 60f) }, new("Back to the checkpoint") { Place = Place.Centre(300f, 60f) }];
        // Without wrapping the long text has to shrink to fit, and the short one must follow it
        // although it would have room.
        foreach (Label text in texts) text.Style = text.Style with { Wraps = false };
        _room.Components.Add(new TextBestFitGroup { texts = [.. texts], modifierForMaxSize = 0.9f });
        _room.Children.Add(texts);
        _game.RunFrames(2);
        Assert.Equal(texts[0].Style.Size, texts[1].Style.Size);
        // The longest text may fill 0.9 of 300, which is 270; the lower bound shows that it isn't
        // made smaller than needed.
        Assert.InRange(texts[1].NaturalSize.X, 240f, 272f);
    }

    [Fact]
    public void MarginsAreSharesOfALabel()
    {
        var label = new Label("Words") { Place = Place.Centre(200f, 100f), Margins = new Insets(7f), Components = { new CustomTextMargin { setLeft = true, left = 0.1f, setBottom = true, bottom = 0.5f } } };
        _canvas.Children.Add(label);
        _game.RunFrames(2);
        // Left is 0.1 of the width of 200, bottom is 0.5 of the height of 100. The sides that
        // aren't set keep their 7.
        Assert.Equal(new Insets(20f, 7f, 7f, 50f), label.Margins);
    }

    [Fact]
    public void AGroundFillsTheScreenBeyondTheNotch()
    {
        var ground = new UIElement { Place = Place.Fill(5f, 5f, 5f, 5f), Components = { new SafeAreaEdgeFill { fillTop = true } } };
        _canvas.Children.Add(new LayoutBox { AlwaysAppliesBothSides = false, Children = { ground } });
        // The safe area leaves out 100 at the left, 50 at the bottom and 80 at the top.
        _game.World.Application.Screen.Set(1920, 1080, new Rectangle(100f, 50f, 1820f, 950f));
        _game.RunFrames();
        float unit = _canvas.ScaleFactor;
        Rectangle area = ground.Rect.ScreenArea;
        // The ground covers the full height despite the safe area, but at the left it still keeps
        // to it, with its own margin of 5 canvas units added.
        Assert.Equal((0f, 1080f), (MathF.Round(area.Y), MathF.Round(area.Top)));
        Assert.Equal(100f + 5f * unit, area.X, 0.1f);
    }

    /// <summary>
    /// The element must already be on a canvas, whose scale is divided out. Rounding hides the
    /// small fractions that this leaves.
    /// </summary>
    private static Rectangle AreaOf(UIElement element)
    {
        float unit = element.Canvas!.ScaleFactor;
        Rectangle area = element.Rect.ScreenArea;
        return new Rectangle(MathF.Round(area.X / unit), MathF.Round(area.Y / unit), MathF.Round(area.Width / unit), MathF.Round(area.Height / unit));
    }

    /// <summary>
    /// A placed element is described by its anchors alone and has no size of its own, so any size
    /// left over means that it was passed by.
    /// </summary>
    private static string Describe(RectTransform rect) =>
        rect.SizeDelta != Vector2.Zero ? "9" : $"{rect.AnchorMin.X:0.##}-{rect.AnchorMax.X:0.##} {rect.AnchorMin.Y:0.##}-{rect.AnchorMax.Y:0.##}";
}
