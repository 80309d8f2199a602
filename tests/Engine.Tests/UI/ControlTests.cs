/*
 * Drives buttons, toggles, sliders, choices and scroll views through an InterfaceBench, as a
 * player would with mouse, fingers and keys. Each input is queued and followed by a frame, so its
 * effect can be checked straight after the call. The tests compare what the controls told through
 * their callbacks, which one is selected and where scrolled content ends up. Positions are in
 * screen units counted from the bottom left.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;

namespace Korvalo.Engine.Tests.UI;

public sealed class ControlTests : IDisposable
{
    private readonly InterfaceBench _bench = new();

    private UISystem Interface => _bench.World.UI;

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void ControlsActOnceForEachPressAndNotWhileSwitchedOff()
    {
        int presses = 0;
        var control = new Control { Place = Place.BottomLeft(0f, 0f, 100f, 100f), Clicked = () => presses++ };
        UIElement panel = _bench.Add(new UIElement { Place = Place.Fill(), Children = { control } });

        _bench.Click(50f, 50f);
        Assert.Equal(1, presses);
        Assert.Equal(control, Interface.Selected);
        // The click above selected the control, so Enter now acts on it.
        Press(Key.Enter);
        Assert.Equal(2, presses);

        // The second handler switches the panel off in the middle of the click. The press still
        // counts, but the control must not come back hovered or pressed once the panel is active
        // again.
        control.Clicked += () => panel.IsActiveItself = false;
        _bench.Click(50f, 50f);
        _bench.MoveMouse(500f, 50f);
        panel.IsActiveItself = true;
        _bench.Frame();
        Assert.False(control.IsHovered || control.IsPressed);
        Assert.Equal(3, presses);

        panel.IsInteractable = false;
        _bench.Click(50f, 50f);
        Press(Key.Enter);
        Assert.Equal(3, presses);
        // A control that can't be used still covers what lies beneath it.
        Assert.True(Interface.IsOver(new Vector2(50f, 50f)));

        // This press begins while the panel can't be used and the application then loses focus.
        // Releasing after the panel is usable again must not turn it into a click.
        _bench.MoveMouse(50f, 50f);
        _bench.PressMouse();
        _bench.World.Application.SetFocused(false);
        panel.IsInteractable = true;
        _bench.ReleaseMouse();
        Assert.Equal(3, presses);
    }

    [Fact]
    public void TogglesAndSlidersTellChangesButNotWhatIsShownSilently()
    {
        List<string> told = [];
        var toggle = _bench.Add(new Toggle { Place = Place.BottomLeft(0f, 0f, 100f, 100f), Changed = isOn => told.Add($"{isOn}") });
        var slider = _bench.Add(new Slider { Place = Place.BottomLeft(200f, 0f, 200f, 60f), Most = 100f, IsWhole = true });
        slider.Changed = value => told.Add($"{value}");
        var choice = _bench.Add(new Choice("one", "two", "three") { Place = Place.BottomLeft(500f, 0f), Changed = index => told.Add($"no. {index}") });
        _bench.Frame();
        // Neither the silent setters nor setting the value that is already shown may call Changed.
        toggle.SetSilently(true);
        slider.SetSilently(60f);
        slider.Value = 60f;
        Assert.Empty(told);

        _bench.Click(50f, 50f);
        // The slider spans 200 to 400, so 250.4 is 25.2 of 100 and becomes 25. The drag goes on
        // outside the slider and stops at 100.
        _bench.MoveMouse(250.4f, 30f);
        _bench.PressMouse();
        _bench.MoveMouse(900f, 500f);
        _bench.ReleaseMouse();
        Press(Key.LeftArrow);
        Press(Key.LeftArrow);
        // The toggle was silently on, so a click tells "False". Two arrow presses give one change,
        // from 100 to 95, because the first key after a pointer only shows the focus ring.
        Assert.Equal(["False", "25", "100", "95"], told);
        Assert.Equal(slider, Interface.Selected);

        told.Clear();
        // A click near the right edge picks the last of the three, index 2. Again the first arrow
        // only shows the ring, and the second goes to index 1.
        _bench.Click(choice.Rect.ScreenArea.Right - 20f, 30f);
        Press(Key.LeftArrow);
        Press(Key.LeftArrow);
        Assert.Equal(["no. 2", "no. 1"], told);
    }

    [Fact]
    public void KeysLeadToTheNextControlThatAPointerCouldPress()
    {
        Control Make(string name, float x, float y) => _bench.Add(new Control(name) { Place = Place.BottomLeft(x, y, 100f, 100f) });
        Control left = Make("left", 0f, 0f);
        Make("right", 400f, 0f);
        // Lies between the other two but can't be used, so the keys have to pass over it.
        Make("off", 200f, 0f).IsInteractable = false;

        // Its middle is nearer to the left one than the right one is.
        _bench.Add(new Control("above") { Place = Place.BottomLeft(0f, 110f, 600f, 100f) });
        // The middle of "above" is about 273 units from that of "left", and the middle of "right"
        // is 400 away. The right arrow must still choose "right", so direction counts as well as
        // distance.
        Interface.Select(left);

        Key[] keys = [Key.RightArrow, Key.RightArrow, Key.LeftArrow, Key.UpArrow, Key.UpArrow];
        // The first key shows the ring and stays on "left". The last one finds nothing further up
        // and stays on "above".
        Assert.Equal(["left", "right", "left", "above", "above"], keys.Select(Selected));
        Assert.True(Interface.Focus.IsShown);

        // A message covers them; the ring goes once a pointer moves.
        var answer = new Control("answer") { Place = Place.Centre(10f, 10f) };
        _bench.Scene.Add(new Canvas { SortingOrder = 1, Children = { new Shape { Place = Place.Fill() }, answer } });
        Assert.Equal("answer", Selected(Key.DownArrow));
        Assert.Equal("answer", Selected(Key.DownArrow));
        _bench.MoveMouse(5f, 5f);
        Assert.False(Interface.Focus.IsShown);

        // Destroys the whole covering canvas and the selected control with it. Without key
        // navigation the arrow must not select another.
        answer.Parent!.Destroy();
        Interface.HasKeyNavigation = false;
        _bench.Frame();
        Press(Key.UpArrow);
        Assert.Null(Interface.Selected);
    }

    [Fact]
    public void AKeyLetsGoOfAControlWhenKeysLeadNowhereAnyMore()
    {
        Button button = _bench.Add(new Button("ride"));
        _bench.Frame();
        _bench.World.UI.Select(button);
        // Enter goes down and is never released, so only the end of key navigation can let go of
        // the button.
        _bench.World.Input.Queue(InputEvent.Changed(_bench.Keyboard[Key.Enter], 1f));
        _bench.Frame();
        Assert.True(button.IsPressed);

        _bench.World.UI.HasKeyNavigation = false;
        _bench.Frame();
        Assert.False(button.IsPressed);
    }

    [Fact]
    public void AScrollViewFollowsDragsGlidesAndReturnsToItsEdges()
    {
        List<Vector2> told = [];
        ScrollView list = _bench.Add(new ScrollView { Place = Place.BottomLeft(0f, 0f, 400f, 500f), Changed = told.Add });
        list.Content.Layout = new ColumnLayout();
        // Twenty controls of 100 units make 2000, of which the view shows 500. That leaves the
        // 1500 hidden units which the positions below are fractions of.
        for (int i = 0; i < 20; i++) list.Content.Children.Add(new Control { Place = Place.Centre(400f, 100f) });
        _bench.Frame(2);
        told.Clear();
        // A height of 1 is the top of the list and 0 is its bottom.
        Assert.Equal(new Vector2(0f, 1f), list.NormalisedPosition);

        // Up by 150 of 1500 hidden units, then on by itself.
        _bench.Touch(TouchPhase.Began, 200f, 100f);
        _bench.Touch(TouchPhase.Moved, 200f, 170f);
        _bench.Touch(TouchPhase.Moved, 200f, 250f);
        // The finger moved up by 70 and then by 80, so 150 of 1500 is 0.1 below the top. Each move
        // is told once.
        Assert.Equal(0.9f, list.NormalisedPosition.Y, 0.001f);
        Assert.Equal(2, told.Count);
        _bench.Touch(TouchPhase.Ended, 200f, 250f);
        Assert.True(list.Velocity.Y > 100f);
        // Four seconds are enough for the glide to end before it reaches the bottom.
        _bench.Frame(240);
        Assert.InRange(list.NormalisedPosition.Y, 0.2f, 0.8f);
        Assert.Equal(Vector2.Zero, list.Velocity);

        // Pulled beyond the top it gives way less and less, and springs back.
        list.NormalisedPosition = new Vector2(0f, 1f);
        _bench.Touch(TouchPhase.Began, 200f, 400f);
        _bench.Touch(TouchPhase.Moved, 200f, 0f);
        // The finger moves 400 down, but the content follows by 200 at most.
        Assert.InRange(list.Content.Rect.AnchoredPosition.Y, -200f, -50f);
        _bench.Touch(TouchPhase.Ended, 200f, 0f);
        _bench.Frame(60);
        Assert.Equal(0f, list.Content.Rect.AnchoredPosition.Y, 0.01f);

        // Whoever moves the content, it is told once, and a still list says nothing.
        told.Clear();
        list.Content.Rect.AnchoredPosition = new Vector2(0f, 750f);
        _bench.Frame(3);
        // 750 of 1500 hidden units is the middle. Three frames pass, but only the change itself is
        // told.
        Assert.Equal([new Vector2(0f, 0.5f)], told);
        list.Show((UIElement)list.Content.Children[^1]);
        _bench.Frame(60);
        Assert.Equal(0f, list.NormalisedPosition.Y, 0.001f);
    }

    [Fact]
    public void ADragAcrossARowMovesTheListAroundIt()
    {
        var row = new ScrollView(ScrollAxes.Horizontal) { Place = Place.Centre(400f, 100f) };
        // Wider than its row and, together with the 1000 units below, higher than the list, so
        // both views have room to scroll.
        row.Content.Children.Add(new UIElement { Place = Place.TopLeft(0f, 0f, 900f, 100f) });
        row.Content.Layout = new RowLayout();
        ScrollView list = _bench.Add(new ScrollView { Place = Place.BottomLeft(0f, 0f, 400f, 500f) });
        list.Content.Layout = new ColumnLayout();
        list.Content.Children.Add(row);
        list.Content.Children.Add(new UIElement { Place = Place.Centre(400f, 1000f) });
        _bench.Frame(2);

        _bench.Touch(TouchPhase.Began, 200f, 450f);
        // The finger is on the row, but moves upwards, which the row can't follow, so the list
        // around it takes the drag.
        _bench.Touch(TouchPhase.Moved, 200f, 480f);
        _bench.Touch(TouchPhase.Ended, 200f, 480f);
        Assert.True(list.Content.Rect.AnchoredPosition.Y > 0f);
        list.NormalisedPosition = new Vector2(0f, 1f);
        // Ends any glide of the first drag, as the list has to stay at exactly 0 during the
        // second.
        list.Stop();
        _bench.Touch(TouchPhase.Began, 200f, 450f);
        _bench.Touch(TouchPhase.Moved, 150f, 450f);
        Assert.Equal(-50f, row.Content.Rect.AnchoredPosition.X, 0.01f);
        Assert.Equal(0f, list.Content.Rect.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void KeysLeadThroughAListWhoseEdgeLiesBeneathSomethingElse()
    {
        // The right 100 of 500 units count as covered, so a selected control has to be scrolled
        // until it ends at 400 or before. "beside" begins just there.
        ScrollView row = _bench.Add(new ScrollView(ScrollAxes.Horizontal) { Place = Place.BottomLeft(0f, 0f, 500f, 100f), Covered = new Insets(0f, 0f, 100f, 0f) });
        row.Content.Layout = new RowLayout { Padding = new Insets(0f, 0f, 124f, 0f) };
        for (int i = 0; i < 9; i++) row.Content.Children.Add(new Control($"{i}") { BestSize = new Vector2(150f, 100f) });
        _bench.Add(new Control("beside") { Place = Place.BottomLeft(400f, 0f, 300f, 100f) });
        _bench.Frame(2);
        Interface.Select((Control)row.Content.Children[0]);
        // This first key only shows the ring, so the nine below lead from "0" to "1" and onwards.
        Press(Key.RightArrow);

        List<string?> way = [];
        for (int i = 0; i < 9; i++)
        {
            way.Add(Selected(Key.RightArrow));
            // Gives the row a second to scroll the selected control into view before it is
            // checked.
            _bench.Frame(60);
            // The ninth key leaves the row for "beside", which reaches beyond 400 and is not
            // checked.
            if (i < 8) Assert.InRange(Interface.Selected!.Rect.ScreenArea.Right, 0f, 400f);
        }

        Assert.Equal(["1", "2", "3", "4", "5", "6", "7", "8", "beside"], way);
    }

    private string? Selected(Key key)
    {
        Press(key);
        return Interface.Selected?.Name;
    }

    /// <summary>
    /// Down and up go into separate frames, so that the interface sees the key held for one frame
    /// and then released.
    /// </summary>
    private void Press(Key key)
    {
        _bench.World.Input.Queue(InputEvent.Changed(_bench.Keyboard[key], 1f));
        _bench.Frame();
        _bench.World.Input.Queue(InputEvent.Changed(_bench.Keyboard[key], 0f));
        _bench.Frame();
    }
}
