/*
 * Checks where RectTransform puts elements on a canvas, mostly by comparing ScreenArea with
 * rectangles worked out by hand. InterfaceBench supplies world, canvas and frames, and outside the
 * test of screen sizes one canvas unit is one unit of the screen. Many checks follow a change
 * directly, so rectangles have to be up to date without a frame; the canvas scale and the size
 * events are checked after one. Rounded and AssertNear absorb the noise of floats.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Engine.Tests.UI;

public sealed class RectTransformTests : IDisposable
{
    private readonly InterfaceBench _bench = new();

    public void Dispose() => _bench.Dispose();

    [Theory]
    [InlineData(1920, 1080, 0, 1f, 1920f, 1080f)]
    [InlineData(1280, 720, 0, 0.6666667f, 1920f, 1080f)]
    [InlineData(1600, 1200, 0, 0.8333333f, 1920f, 1440f)]
    [InlineData(2520, 1080, 0, 1f, 2520f, 1080f)]
    [InlineData(2340, 1080, 100, 1f, 2340f, 1080f)]
    [InlineData(2000, 1080, 100, 0.9375f, 2133.333f, 1152f)]
    [InlineData(2500, 1080, 300, 1f, 2500f, 1080f)]
    [InlineData(1080, 2340, 0, 0.5625f, 1920f, 4160f)]
    public void ACanvasHoldsTheReferenceScreenAtLeastWithoutTheNotch(int width, int height, int notch, float scale, float unitsWide, float unitsHigh)
    {
        // The scale is the smaller of usable width / 1920 and height / 1080. For 2000 by 1080 with
        // a notch of 100 it is (2000 - 2 * 100) / 1920 = 0.9375. The canvas still spans the whole
        // screen, 2000 / 0.9375 = 2133.333 units.
        var box = new LayoutBox();
        var exactBox = new LayoutBox { AlwaysAppliesBothSides = false };
        _bench.Add(box);
        _bench.Add(exactBox);
        // The usable area lacks the notch on the left and a strip of 40 at the top.
        _bench.World.Application.Screen.Set(width, height, new Rectangle(notch, 0f, width - notch, height - 40f));
        _bench.Frame();

        Assert.Equal(scale, _bench.Canvas.ScaleFactor, 1e-4f);
        AssertNear(new Vector2(unitsWide, unitsHigh), _bench.Canvas.Rect.Size);

        // The widest notches cover a little on both sides. Above, only those of phones held upright count.
        float inset = MathF.Min(notch, 0.08f * width);
        float above = height > width ? 40f : 0f;
        // At a width of 2500 and a notch of 300 the inset stops at 0.08 * 2500 = 200 on both
        // sides, which leaves 2100. The exact box keeps to the usable area as given, so it gives
        // way on the left alone.
        Assert.Equal(new Rectangle(inset, 0f, width - 2f * inset, height - above), Rounded(box.Rect.ScreenArea));
        Assert.Equal(new Rectangle(notch, 0f, width - notch, height - 40f), Rounded(exactBox.Rect.ScreenArea));
    }

    [Fact]
    public void AnchorsOffsetsAndPivotPlaceARectangle()
    {
        UIElement parent = _bench.Add(new UIElement { Place = Place.BottomLeft(100f, 200f, 400f, 300f) });
        var child = new UIElement { Parent = parent };
        child.Rect.AnchorMin = new Vector2(-0.25f, 0f);
        child.Rect.AnchorMax = new Vector2(1.5f, 0.5f);
        child.Rect.Pivot = new Vector2(0f, 1f);
        // Anchors are shares of the parent and may lie outside it: x from 100 - 0.25 * 400 = 0 to
        // 100 + 1.5 * 400 = 700, y from 200 to 200 + 0.5 * 300 = 350. The offsets are added to
        // these corners, which gives 10..670 and 220..310.
        child.Rect.SetOffsets(new Vector2(10f, 20f), new Vector2(-30f, -40f));
        Assert.Equal(new Rectangle(10f, 220f, 660f, 90f), Rounded(child.Rect.ScreenArea));

        // Another pivot moves the rectangle, not the numbers; one edge moves without the others.
        Vector2 position = child.Rect.AnchoredPosition;
        child.Rect.Pivot = new Vector2(0.5f);
        Assert.Equal(position, child.Rect.AnchoredPosition);
        child.Rect.Pivot = new Vector2(0f, 1f);
        child.Rect.LowerLeftOffset = child.Rect.LowerLeftOffset with { X = 60f };
        Assert.Equal(new Rectangle(60f, 220f, 610f, 90f), Rounded(child.Rect.ScreenArea));

        // Scale works about the pivot, here the upper left corner.
        child.Rect.LocalScale = new Vector3(2f, 2f, 1f);
        // The corner at (60, 310) stays where it is while both sides double, so the lower edge
        // drops to 310 - 180 = 130.
        Assert.Equal(new Rectangle(60f, 130f, 1220f, 180f), Rounded(child.Rect.ScreenArea));
        Assert.True(child.Rect.Contains(new Vector2(1279f, 131f)));
        // Local points count from the pivot and in sizes before scaling: (70 - 60) / 2 = 5 and
        // (300 - 310) / 2 = -5.
        AssertNear(new Vector2(5f, -5f), child.Rect.ToLocal(new Vector2(70f, 300f)));
    }

    [Fact]
    public void AnElementCanBePutAtAPointOfTheWorldWhateverItsAnchors()
    {
        UIElement corner = _bench.Add(new UIElement { Place = Place.TopRight(10f, 10f, 50f, 50f) });
        corner.Transform.Position = new Vector3(960f, 540f, 0f);
        // AnchoredPosition counts from the anchor, here the upper right corner of a 1920 by 1080
        // canvas: 960 - 1920 = -960 and 540 - 1080 = -540. LocalPosition below counts from the
        // canvas's own origin, whatever the anchors.
        AssertNear(new Vector2(-960f, -540f), corner.Rect.AnchoredPosition);
        corner.Transform.LocalPosition = Vector3.Zero;
        Assert.Equal(Vector3.Zero, corner.Transform.Position);
    }

    [Fact]
    public void AnotherParentKeepsWhatIsAskedFor()
    {
        UIElement first = _bench.Add(new UIElement { Place = Place.BottomLeft(100f, 100f, 400f, 200f) });
        UIElement second = _bench.Add(new UIElement { Place = Place.BottomLeft(1000f, 500f, 100f, 100f) });
        var child = new UIElement { Parent = first, Place = Place.Fill(10f, 10f, 10f, 10f) };

        // Keeping the pose leaves the rectangle in place, though the new parent is smaller. The
        // second move doesn't keep it, so the child fills its new parent instead.
        child.MoveTo(second, keepWorldPose: true);
        Assert.Equal(new Rectangle(110f, 110f, 380f, 180f), Rounded(child.Rect.ScreenArea));
        child.Rect.FillParent();
        child.MoveTo(first, keepWorldPose: false);
        Assert.Equal(new Rectangle(100f, 100f, 400f, 200f), Rounded(child.Rect.ScreenArea));
    }

    [Fact]
    public void SizeChangesAreToldOnceAndOnlyToThoseConcerned()
    {
        List<string> told = [];
        UIElement outer = _bench.Add(new UIElement("outer") { Place = Place.Centre(400f, 400f) });
        var stretched = new UIElement("stretched") { Parent = outer, Place = Place.Fill(5f) };
        var still = new UIElement("still") { Parent = outer, Place = Place.Centre(10f, 10f) };
        _bench.Frame();
        // Listening starts after the first frame, so that the first layout isn't recorded.
        foreach (UIElement element in new[] { outer, stretched, still }) element.SizeChanged += () => told.Add(element.Name);

        outer.Rect.SizeDelta = new Vector2(300f, 400f);
        outer.Rect.SizeDelta = new Vector2(200f, 400f);
        // Both changes are told as one, and the second frame would bring a repeat to light. The
        // centred child has a fixed size, so it stays silent.
        _bench.Frame(2);
        Assert.Equal(["outer", "stretched"], told);
    }

    /// <summary>
    /// Two decimals are coarse enough for rectangles to be compared with plain equality.
    /// </summary>
    internal static Rectangle Rounded(Rectangle area) =>
        new(MathF.Round(area.X, 2), MathF.Round(area.Y, 2), MathF.Round(area.Width, 2), MathF.Round(area.Height, 2));

    private static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"expected {expected}, got {actual}");
}
