/*
 * Plays drags and glides on a horizontal ScrollView and checks where its content comes to rest.
 * xUnit makes a new instance for each test case, so the constructor's view, pages and mouse start
 * fresh. The tests add a ScrollSnap or a ScrollRectFocus to the view, move the mouse through Drag,
 * let time pass with RunSeconds and read the result through Page.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Tests.Screens;

/// <summary>Five pages, 300 apart, in a view that shows one of them.</summary>
public sealed class ScrollTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Mouse _mouse = new();
    private readonly ScrollView _view = new(ScrollAxes.Horizontal) { Place = Place.BottomLeft(0f, 0f, 300f, 100f) };
    private readonly UIElement[] _pages = [.. Enumerable.Range(0, 5).Select(static _ => new UIElement { Place = Place.TopLeft(0f, 0f, 300f, 100f) })];

    public ScrollTests()
    {
        _game.World.Application.Screen.Set(1920, 1080);
        _game.World.Input.Add(_mouse);
        _view.Content.Layout = new RowLayout();
        _view.Content.Children.Add(_pages);
        _game.Scene.Add(new Canvas { Children = { _view } });
        _game.RunFrames();
    }

    /// <summary>
    /// The content moves left as the view goes on, so its negated X is the distance scrolled: a
    /// whole page 2 reads 600, not 2.
    /// </summary>
    private int Page => (int)MathF.Round(-_view.Content.Rect.AnchoredPosition.X);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, -99, 0)]
    [InlineData(0, -150, 1)]
    [InlineData(0, -299, 1)]
    [InlineData(1, -305, 3)]
    [InlineData(4, -150, 4)]
    [InlineData(1, 290, 0)]
    [InlineData(3, 305, 1)]
    [InlineData(2, 0, 2)]
    public void DragsTurnPages(int from, int way, int to)
    {
        var snap = new ScrollSnap();
        List<int> heard = [];
        _view.Components.Add(snap);
        foreach (UIElement page in _pages) snap.AddSnapTarget(page.Rect);
        snap.SnapToIndex(from);
        // Listening starts after the jump to the first page, so what that call itself raises isn't
        // recorded.
        snap.SnappingToIndex += heard.Add;
        _game.RunSeconds(0.3f);
        Assert.Equal(from * 300, Page);

        Drag(way);
        _game.RunSeconds(0.3f);
        // A turn needn't be announced when nothing was heard, but if any index was, the last one
        // must be where the view rests. From page 1 a drag of -305 is expected to end on page 3,
        // although 605 lies closest to page 2.
        Assert.Equal((to * 300, to), (Page, heard.DefaultIfEmpty(to).Last()));

        // Whoever leaves while a page turns comes back to a whole one.
        snap.SnapToIndex(from);
        // This is too short for the turn to count on being over, so switching the view off here
        // has to leave no half page.
        _game.RunSeconds(0.05f);
        _view.IsActiveItself = false;
        _view.IsActiveItself = true;
        _game.RunSeconds(0.1f);
        Assert.Equal(from * 300, Page);
    }

    [Fact]
    public void AGlideEndsInTheMiddleOrWithAHandOnTheList()
    {
        var focus = new ScrollRectFocus();
        _view.Components.Add(focus);
        focus.MoveToTargetRectTransform(_pages[2].Rect);
        _game.RunSeconds(0.13f);
        Assert.InRange(Page, 200, 400);
        _game.RunSeconds(0.2f);
        Assert.Equal(600, Page);

        focus.SetScrollToGoalDuration(1f);
        focus.MoveToTargetRectTransform(_pages[0].Rect);
        Drag(-40);
        // The hand pulls towards later pages while the glide heads for page 0. If the glide went
        // on after release, the position would fall below this one.
        int place = Page;
        _game.RunSeconds(1f);
        Assert.True(Page >= place);
        Assert.Empty(_game.Errors);
    }

    private void Drag(int way)
    {
        Move(600f);
        Set(1f);
        for (int i = 1; i <= 4; i++) Move(600f + way * i / 4f);
        Set(0f);
    }

    private void Move(float x)
    {
        // Drag counts from 600, which lands at x 100 in the view; a way of -305 ends at x -205,
        // outside it. Running a frame after each event keeps the steps from arriving as one.
        _game.World.Input.Queue(InputEvent.Changed(_mouse.Position, new Vector2(x - 500f, 50f)));
        _game.RunFrames();
    }

    private void Set(float value)
    {
        _game.World.Input.Queue(InputEvent.Changed(_mouse.LeftButton, value));
        _game.RunFrames();
    }
}
