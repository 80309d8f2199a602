/*
 * Checks the shell's UI helpers against numbers worked out by hand: word splitting, scrolling,
 * grid sizing, edge offsets, visibility and text filtering. xUnit creates a new instance for each
 * test case, so a fresh TestGame with one Canvas in its scene is ready before the body runs. The
 * cases that measure rectangles first hang their elements into that canvas.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Shell;

public sealed class InterfaceTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Canvas _canvas = new();

    public InterfaceTests() => _game.Scene.Add(_canvas);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A break falls before a capital that follows a small letter or digit, and before the last
    /// capital of a run: ABCTest gives ABC and Test. Two underscores make one space.
    /// </summary>
    [Theory]
    [InlineData("PageLeftSecondary", "Page Left Secondary")]
    [InlineData("ABCTest", "ABC Test")]
    [InlineData("level2Boss", "level2 Boss")]
    [InlineData("page__left", "page left")]
    [InlineData("plain", "plain")]
    public void NamesBecomeWords(string name, string words) => Assert.Equal(words, name.WithSpaces());

    [Fact]
    public void ScrollsUntilAnElementIsInTheMiddle()
    {
        var last = new UIElement("last") { Place = Place.AlongTop(100f, top: 900f) };
        var middle = new UIElement("middle") { Place = Place.AlongTop(100f, top: 400f) };
        var list = new ScrollView { Place = Place.Centre(200f, 200f) };
        list.Content.Place = Place.AlongTop(1000f);
        list.Content.Children.Add(middle);
        list.Content.Children.Add(last);
        _canvas.Children.Add(list);
        _game.RunFrames();

        // Position 1 is the top and 0 the bottom. The element's centre is at 450, so the 200 high
        // view must start at 350 of the 800 it can scroll: 1 - 350 / 800 = 0.5625.
        list.ScrollToCenter(middle.Rect, 1);
        float there = list.GetCurrentScrollPosition(1);
        Assert.Equal(list.Viewport.Rect.Area.Centre.Y, middle.Rect.TransformBoundsTo(list.Viewport.Rect).Centre.Y, 0.01f);
        list.ScrollToCenter(middle.Rect, 1);
        Assert.Equal(there, list.GetCurrentScrollPosition(1), 1e-4f);

        // Starts from the first argument, not from where the list stands now: (1 + 0.5625) / 2 =
        // 0.78125.
        list.ScrollToCenterUsingLerp(1f, 0.5f, middle.Rect, 1);
        Assert.Equal((1f + there) / 2f, list.GetCurrentScrollPosition(1), 1e-4f);
        // This centre is at 950 with only 50 below it, where half the view needs 100, so the
        // position stops at 0.
        list.ScrollToCenter(last.Rect, 1);
        Assert.Equal(0f, list.GetCurrentScrollPosition(1), 1e-4f);
    }

    /// <summary>
    /// Padding leaves 990 x 490. Flexible picks 4 x 2 for 8 cells: (990 - 30) / 4 = (490 - 10) / 2
    /// = 240. A fixed count of 0 acts as 1 row: (990 - 40) / 5 = 190. Two columns for 5 cells need
    /// 3 rows: (490 - 20) / 3 = 156.67.
    /// </summary>
    [Theory]
    [InlineData(GridConstraint.Flexible, 1, 8, 240f, 240f)]
    [InlineData(GridConstraint.FixedRowCount, 0, 5, 190f, 490f)]
    [InlineData(GridConstraint.FixedColumnCount, 2, 5, 490f, 156.6667f)]
    public void CellsFillTheGrid(GridConstraint constraint, int lines, int count, float width, float height)
    {
        var grid = new GridLayout { Constraint = constraint, ConstraintCount = lines, Spacing = new Vector2(10f), Padding = new Insets(5f) };
        _canvas.Children.Add(new UIElement { Place = Place.Centre(1000f, 500f), Layout = grid });
        grid.FitElements(count);
        Assert.Equal(width, grid.CellSize.X, 0.01f);
        Assert.Equal(height, grid.CellSize.Y, 0.01f);
    }

    [Fact]
    public void EdgesAndCornersAreMeasured()
    {
        UIElement element = Helpers.CreateUIElement("element", _canvas);
        Helpers.StretchToParentCorners(element.Rect, maxX: 0.5f);
        element.Rect.SetRight(10f);
        element.Rect.SetTop(20f);
        Assert.Equal((0f, 0f, 10f, 20f), (element.Rect.GetLeft(), element.Rect.GetBottom(), element.Rect.GetRight(), element.Rect.GetTop()));
        Assert.True(Helpers.IsFullyVisible(element.Rect));

        // A negative offset pushes the right edge outwards, far past the canvas, so only the two
        // left corners stay visible.
        element.Rect.SetRight(-1_000_000f);
        Assert.Equal(2, Helpers.CountVisibleCorners(element.Rect));
        Assert.True(Helpers.IsPartiallyVisible(element.Rect));
        Assert.True(Helpers.IsPartiallyVisibleByDirection(element.Rect, _canvas.Rect, horizontal: true));
    }

    /// <summary>
    /// Forbidden characters go before the text is cut to 12, so they use up none of it. The Hindi
    /// result has 24 chars, because a consonant and its vowel sign count as one letter; \p{M} in
    /// the pattern spares those signs.
    /// </summary>
    [Theory]
    [InlineData("ab cd!efghijklmnop", "abcdefghijkl")]
    [InlineData("नी लिमानीलिमानीलिमानीलिमानीलिमानीलिमानीलिमा", "नीलिमानीलिमानीलिमानीलिमा")]
    public void FieldsDropWhatIsForbiddenAndCountLettersAsReadersDo(string written, string kept)
    {
        var field = new TextField { Text = written };
        var hint = new Label { IsActiveItself = false };
        Helpers.RemoveForbiddenCharactersUsingRegex(@"[^\w\p{M}\-\+]", field, 12, hint);
        Assert.Equal((kept, "Forbidden symbol ' '", true), (field.Text, hint.Text, hint.IsActiveItself));
    }
}
