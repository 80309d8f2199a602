/*
 * Drives AnimateBetweenParents through a full run, a skip, and a restart that is cut short, on a
 * small canvas built in the constructor. The tests advance the game by set times and read parents,
 * widths and activity in between. Elements fill their parent, so a width of 400 means the stage
 * and 80 the final place. The ways of ending a run all meet in AssertOver.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Tweens;

namespace Korvalo.Game.Tests.Screens;

/// <summary>Five elements are shown one by one, of which the last two are switched off at first.</summary>
public sealed class PresentationTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly UIElement[] _places = [.. Enumerable.Range(0, 5).Select(static i => new UIElement { Place = Place.BottomLeft(i * 100f, 0f, 80f, 80f) })];
    private readonly UIElement[] _elements = [.. Enumerable.Range(0, 5).Select(static i => new UIElement { Place = Place.Fill(), IsActiveItself = i < 3 })];
    private readonly UIElement[] _grounds = [.. Enumerable.Range(0, 5).Select(static _ => new UIElement { Alpha = 0.6f })];
    private readonly UIElement _stage = new() { Place = Place.Centre(400f, 400f) };
    private readonly Control _skip = new();
    private readonly UIElement _title = new();
    private readonly AnimateBetweenParents _show;

    public PresentationTests()
    {
        for (int i = 0; i < 5; i++) _places[i].Children.Add(_elements[i]);
        // One stage is the start parent of all five. A step is 0.4 seconds of holding and 0.2 of
        // moving, and the times in the tests are measured against these.
        _show = new AnimateBetweenParents
        {
            animationStartParents = [.. Enumerable.Repeat(_stage, 5)],
            animationEndParents = _places,
            transformsToMove = _elements,
            animationBgs = _grounds,
            cancelAnimationButton = _skip,
            titleCg = _title,
            AnimationParams = { startParentHoldTime = 0.4f, animateBetweenTime = 0.2f },
        };
        _game.Scene.Add(new Canvas { Components = { _show }, Children = { _places, _grounds, _stage, _skip, _title } });
        _game.RunFrames();
    }

    private string Shown => string.Concat(_elements.Select(static element => element.IsActive ? '1' : '0'));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EachIsShownAndGoesToItsPlace()
    {
        Assert.False(_skip.IsActive);
        _show.RunAnimation();
        _game.RunSeconds(0.3f);
        Assert.Equal((_stage, "10000", true), (_elements[0].Parent, Shown, _skip.IsActive));
        Assert.Equal((400f, 1f), (_elements[0].Rect.Size.X, _title.Alpha));

        // At 0.3 + 0.65 = 0.95 seconds the first element has had its hold and move (0.6), while
        // the second is on the stage.
        _game.RunSeconds(0.65f);
        Assert.Equal((_places[0], _stage, "11000", false), (_elements[0].Parent, _elements[1].Parent, Shown, _skip.IsActive));
        Assert.Equal(80f, _elements[0].Rect.Size.X);

        _game.RunSeconds(1.7f);
        AssertOver();
    }

    /// <summary>
    /// Both presses fall into the first hold of 0.4 seconds. The later case is checked at 0.3 + 0.6
    /// = 0.9 seconds, too early for an unskipped run to be over, so the skip must have ended it.
    /// </summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.3f)]
    public void ThePlayerCanSkipIt(float after)
    {
        _show.RunAnimation();
        _game.RunSeconds(after);
        _skip.Press();
        _game.RunSeconds(0.6f);
        AssertOver();
    }

    /// <summary>Once what was on the stage stayed there, over the ride.</summary>
    [Fact]
    public void ItCanBeginAnewAndEndEarly()
    {
        _show.RunAnimation();
        _game.RunSeconds(1f);
        Assert.Equal(_stage, _elements[1].Parent);
        // A new run must first clear away the one under way: the second element leaves the stage
        // for its place and is hidden until its turn.
        _show.RunAnimation();
        _game.RunSeconds(0.3f);
        Assert.Equal(("10000", _places[1]), (Shown, _elements[1].Parent));

        // Switching the object off in the middle of a hold has to finish the run, not freeze it
        // half way.
        _show.Object.IsActiveItself = false;
        _game.RunFrames();
        _show.Object.IsActiveItself = true;
        _game.RunFrames();
        AssertOver();
        Assert.Equal(1f, _elements[0].Rect.LocalScale.X);
    }

    private void AssertOver()
    {
        Assert.Equal(("11111", false, 0f), (Shown, _skip.IsActive, _title.Alpha));
        Assert.All(_grounds, static ground => Assert.Equal((0.6f, false), (ground.Alpha, ground.IsActive)));
        for (int i = 0; i < 5; i++) Assert.Equal((_places[i], 80f), (_elements[i].Parent, _elements[i].Rect.Size.X));
        Assert.Empty(_game.Errors);
    }
}
