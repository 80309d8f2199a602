/*
 * Checks the pixels that UIRenderer makes of a Painter's list. The constructor paints a black
 * ground, a test adds shapes or letters on top, and Draw renders the list into a 64 by 64 target
 * and reads it back. Colours then samples the picture at fractions of its sides, from 0 to 1.
 * xUnit builds a new instance for each test, so painter and target start afresh.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering.Gpu;
using Korvalo.Engine.Tests.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Engine.UI.Painting;
using Korvalo.Engine.UI.Text;

namespace Korvalo.Engine.Tests.UI.Painting;

[Collection("Window")]
public sealed class DrawnInterfaceTests : IDisposable
{
    private const int Size = 64;

    private readonly Studio _studio = new();
    private readonly Painter _painter = new();
    private readonly RenderTarget _target;
    private readonly UIRenderer _renderer;

    public DrawnInterfaceTests()
    {
        _target = new RenderTarget(_studio.Device, Size, Size);
        _renderer = new UIRenderer(_studio.Device);
        _painter.Shape(new Rectangle(0f, 0f, Size, Size), Surfaces.Plain(Colour.Black, 0f));
    }

    [Fact]
    public void ShapesLeanRoundTheirCornersAndAreBlendedAsOnPages()
    {
        // Half white over black gives 0.5 * 255 = 127.5, so 128, when the stored values are
        // blended directly. Blending in linear light would come out brighter.
        var style = new ShapeStyle { Top = Colour.White.WithAlpha(0.5f), Bottom = Colour.White.WithAlpha(0.5f), Corners = new Vector4(0f, 16f, 0f, 0f), Lean = 45f };
        _painter.Shape(new Rectangle(16f, 16f, 32f, 32f), style);
        Photograph picture = Draw();

        Assert.Equal((128, 128, 128), Colours(picture, 0.5f, 0.5f));
        Assert.Equal((128, 128, 128), Colours(picture, 0.55f, 0.7f));
        // At height 0.7 * 64 = 44.8 the lean of 45 degrees moves the shape by 44.8 - 32 = 12.8, to
        // 28.8..60.8. So x = 19.2 is bare, though it lies within the upright square.
        Assert.Equal((0, 0, 0), Colours(picture, 0.3f, 0.7f));
        // This sample sits in the rounded corner. The next one is near the opposite corner, which
        // has radius 0 and stays filled.
        Assert.Equal((0, 0, 0), Colours(picture, 0.98f, 0.73f));
        Assert.Equal((128, 128, 128), Colours(picture, 0.1f, 0.27f));
    }

    [Theory]
    [InlineData('I', 60f, 0f)]
    [InlineData('R', 11f, 0f)]
    [InlineData('8', 30f, 0f)]
    [InlineData('@', 45f, 0f)]
    [InlineData('&', 50f, 30f)]
    public void LettersCoverPixelsByTheShareThatLiesWithinThem(char letter, float size, float lean)
    {
        var text = new TextLayout();
        text.Set([letter], new TextStyle { Size = size, Weight = 900, Lean = lean });
        _painter.Text(text, new Vector2(5.3f, 62f), Colour.White);
        Photograph picture = Draw();

        float covered = 0f;
        // White on black makes R / 255 the covered share of a pixel, so the sum is the area in
        // pixels. A lean shifts rows sideways without changing the area, so the upright outline's
        // area times size squared still holds.
        for (int i = 0; i < Size * Size; i++) covered += Colours(picture, (i % Size + 0.5f) / Size, (i / Size + 0.5f) / Size).R / 255f;
        float area = OutlineTests.AreaOf(Typeface.Shared.OutlineOf(Typeface.Shared.FindGlyph(letter), 900)) * size * size;
        Assert.Equal(area, covered, area * 0.01f);
    }

    [Fact]
    public void NothingIsPaintedOutsideWhatIsCut()
    {
        _painter.PushClip(new Rectangle(0f, 0f, 32f, 64f));
        // The two cuts overlap in x = 16..32, so of the samples at 12.8, 25.6 and 38.4 just the
        // middle one is white.
        _painter.PushClip(new Rectangle(16f, 0f, 64f, 64f));
        _painter.Shape(new Rectangle(0f, 0f, Size, Size), Surfaces.Plain(Colour.White, 0f));
        _painter.PopClip();
        _painter.PopClip();
        Photograph picture = Draw();
        Assert.Equal([0, 255, 0], new[] { 0.2f, 0.4f, 0.6f }.Select(x => Colours(picture, x, 0.5f).R));
    }

    public void Dispose()
    {
        // Renderer and target were made on the studio's device, so they go before it.
        _renderer.Dispose();
        _target.Dispose();
        _studio.Dispose();
    }

    private Photograph Draw()
    {
        _target.Bind();
        _renderer.Draw(_painter, new Vector2(Size));
        return new Photograph(_target.Read(), Size);
    }

    private static (int R, int G, int B) Colours(Photograph picture, float x, float y)
    {
        (int r, int g, int b, _) = picture.At(x, y);
        return (r, g, b);
    }
}
