/*
 * Checks which elements the pointer's events reach. Target adds a square touch target to the
 * bench's canvas, Listen makes it write what it hears into _told, and the tests send mouse or
 * touch input through InterfaceBench and compare what was told, in order. Other tests ask FindAt
 * directly which target lies under a point, for the mouse or for a finger.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;

namespace Korvalo.Engine.Tests.UI;

public sealed class PointerTests : IDisposable
{
    private readonly InterfaceBench _bench = new();
    private readonly List<string> _told = [];

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void EventsGoToTheNearestElementThatListens()
    {
        UIElement outer = Target("outer", 0f, 0f, 500f);
        UIElement inner = Target("inner", 100f, 100f, 100f);
        Listen(outer, PointerEventKind.Entered, PointerEventKind.Left, PointerEventKind.Clicked, PointerEventKind.Scrolled);
        Listen(inner, PointerEventKind.Entered, PointerEventKind.Left, PointerEventKind.Pressed, PointerEventKind.Released);
        inner.MoveTo(outer, keepWorldPose: true);
        inner.Events.Selected = () => _told.Add("inner Selected");
        inner.Events.Deselected = () => _told.Add("inner Deselected");

        // Clicked and Scrolled pass over inner, which has no handler for them, and go up to outer,
        // while Entered and Left reach both. At (400, 400) the pointer is still over outer, so
        // outer is left later than inner. The click on empty ground then takes the selection away.
        _bench.Click(150f, 150f);
        _bench.World.Input.Queue(InputEvent.Changed(_bench.Mouse.Scroll, new Vector2(0f, 120f)));
        _bench.Frame();
        _bench.MoveMouse(400f, 400f);
        _bench.Click(900f, 900f);
        Assert.Equal(
            [
                "inner Entered", "outer Entered", "inner Selected", "inner Pressed", "inner Released",
                "outer Clicked", "outer Scrolled", "inner Left", "outer Left", "inner Deselected",
            ],
            _told);
    }

    [Fact]
    public void ADragGoesToTheListAndNothingIsClickedAfterIt()
    {
        UIElement list = Target("list", 0f, 0f, 500f);
        UIElement item = Target("item", 100f, 100f, 100f);
        item.MoveTo(list, keepWorldPose: true);
        Listen(list, PointerEventKind.DragBegun, PointerEventKind.DragEnded, PointerEventKind.Clicked);
        Listen(item, PointerEventKind.Pressed, PointerEventKind.Released, PointerEventKind.Clicked);

        _bench.Touch(TouchPhase.Began, 150f, 150f);
        _bench.Touch(TouchPhase.Moved, 155f, 150f);
        // A shift of 5 was still a press, but one of 40 begins the drag. The item hears Released
        // before the list hears DragBegun, and coming back to the starting point doesn't make it a
        // click again.
        _bench.Touch(TouchPhase.Moved, 190f, 150f);
        _bench.Touch(TouchPhase.Moved, 150f, 150f);
        _bench.Touch(TouchPhase.Ended, 150f, 150f);
        Assert.Equal(["item Pressed", "item Released", "list DragBegun", "list DragEnded"], _told);

        _told.Clear();
        _bench.Touch(TouchPhase.Began, 150f, 150f);
        // A cancelled touch releases the item without a click, while the next one, which ends 5
        // away from its start, still clicks.
        _bench.Touch(TouchPhase.Cancelled, 150f, 150f);
        _bench.Touch(TouchPhase.Began, 150f, 150f);
        _bench.Touch(TouchPhase.Ended, 155f, 150f);
        Assert.Equal(["item Pressed", "item Released", "item Pressed", "item Released", "item Clicked"], _told);
    }

    [Fact]
    public void TheUppermostTargetIsFound()
    {
        UIElement back = Target("back", 0f, 0f, 500f);
        UIElement front = Target("front", 0f, 0f, 500f);
        var clipped = new UIElement("clipped") { Parent = front, Place = Place.Centre(2000f, 2000f), IsTouchTarget = true };
        UIElement Found(float x, float y) => _bench.World.UI.FindAt(new Vector2(x, y))!;
        // No further frame runs in this test, so FindAt has to see the changes below at once.
        _bench.Frame();

        // The child is 2000 wide and high about the middle of front, so it reaches (600, 600),
        // which lies outside its parent.
        Assert.Equal(clipped, Found(600f, 600f));
        front.ClipsChildren = true;
        // The cut now ends at x = 500 - 100 = 400. At 450 the child is cut away but front itself
        // is not, and at 350 the child is on top again.
        front.ClipInsets = new Insets(0f, 0f, 100f, 0f);
        Assert.Null(Found(600f, 600f));
        Assert.Equal(front, Found(450f, 250f));
        Assert.Equal(clipped, Found(350f, 250f));

        // Being invisible doesn't keep touches away. IsTouchable does, and for the children too,
        // so the search falls through to back.
        front.Alpha = 0f;
        Assert.Equal(clipped, Found(350f, 250f));
        front.IsTouchable = false;
        Assert.Equal(back, Found(350f, 250f));

        // An order of its own lifts an element above whole canvases, and out of the cut.
        front.IsTouchable = true;
        _bench.Scene.Add(new Canvas { SortingOrder = 5, Children = { new UIElement("dim") { Place = Place.Fill(), IsTouchTarget = true } } });
        Assert.Equal("dim", Found(350f, 250f).Name);
        clipped.SortingOrder = 6;
        Assert.Equal(clipped, Found(600f, 600f));
        // Without an order of its own it is sorted with its canvas again, beneath the one of order
        // 5.
        clipped.SortingOrder = null;
        Assert.Equal("dim", Found(350f, 250f).Name);
        Assert.False(_bench.World.UI.IsOver(new Vector2(-5f, 10f)));
    }

    [Fact]
    public void FingersNeedNotHitSmallControlsExactly()
    {
        UIElement ground = Target("ground", 0f, 0f, 500f);
        new SmallTarget("left") { Place = Place.BottomLeft(100f, 100f, 20f, 20f) }.MoveTo(ground, keepWorldPose: false);
        new SmallTarget("right") { Place = Place.BottomLeft(160f, 100f, 20f, 20f) }.MoveTo(ground, keepWorldPose: false);
        string? Found(float x, bool isFinger) => _bench.World.UI.FindAt(new Vector2(x, 110f), isFinger)?.Name;

        // The middles are at 110 and 170 and a finger reaches 60 to either side, so the areas are
        // 50..170 and 110..230. Where they overlap the nearer target wins, with the border at 140;
        // 231 is past both.
        Assert.Equal(["left", "left", "right", "right", "ground"], new[] { 70f, 139f, 141f, 229f, 231f }.Select(x => Found(x, isFinger: true)));
        // A mouse has to hit the real 20 units, which end at 120.
        Assert.Equal("ground", Found(139f, isFinger: false));
    }

    [Fact]
    public void ListenersThatFailOrSwitchThingsOffHurtNobody()
    {
        using var log = new LogListener("broken");
        UIElement broken = Target("broken", 0f, 0f, 100f);
        Listen(broken, PointerEventKind.Clicked);
        broken.Events.Pressed = _ => throw new InvalidOperationException("on purpose");
        // Switching the element off here suppresses the click that would follow. An empty _told
        // therefore shows that Released still ran after Pressed had failed.
        broken.Events.Released = _ => broken.IsActiveItself = false;
        _bench.Click(50f, 50f);
        Assert.Empty(_told);
        // The exception from Pressed ends up in the log, once, instead of reaching the caller.
        Assert.Single(log.Entries);
    }

    private UIElement Target(string name, float x, float y, float size) =>
        _bench.Add(new UIElement(name) { Place = Place.BottomLeft(x, y, size, size), IsTouchTarget = true });

    /// <summary>
    /// Writes the element's name and the kind into the shared list, so that a test can compare the
    /// order across several elements.
    /// </summary>
    private void Listen(UIElement element, params PointerEventKind[] kinds)
    {
        foreach (PointerEventKind kind in kinds) element.Events[kind] = _ => _told.Add($"{element.Name} {kind}");
    }

    private sealed class SmallTarget : UIElement
    {
        public SmallTarget(string name)
            : base(name) => IsTouchTarget = true;

        /// <summary>
        /// Six times the real side of 20, which makes the finger areas of the two neighbours
        /// overlap.
        /// </summary>
        protected internal override Vector2 FingerSize => new(120f);
    }
}
