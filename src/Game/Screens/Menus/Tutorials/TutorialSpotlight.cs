using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Tutorials;

/// <summary>Darkens the screen but for one element, which the player is to press.</summary>
public sealed class TutorialSpotlight : Singleton<TutorialSpotlight>
{
    /// <summary>Over all screens, below popups.</summary>
    private const int SortingOrder = 340;

    private const int targetSortingOffset = 1;

    /// <summary>How far the ring breathes, and in how many seconds.</summary>
    private const float Breath = 10f;
    private const float BreathSeconds = 1.2f;

    private const float TapSeconds = 1.6f;
    private const float TapWay = 18f;

    private const float HandSize = 130f;

    /// <summary>On phones held upright words and hand are this much larger at most.</summary>
    private const float MostGrowth = 1.75f;

    internal static readonly ShapeStyle Darkness = Surfaces.Plain(Palette.Ink9.WithAlpha(0.72f), 0f);

    private static readonly Vector2 defaultPadding = new(26f, 26f);
    private static readonly TextStyle Call = TextStyles.Big with { Size = 80f, Wraps = false, ShadowDrop = 4f, Shadow = Palette.Ink9 };

    private readonly Canvas _canvas = new("tutorial") { SortingOrder = SortingOrder };
    private readonly UIElement content = new("content") { Place = Place.Fill(), IsActiveItself = false };
    private readonly Shape dim = new(Darkness) { Place = Place.Fill() };
    private readonly UIElement highlightDecoration = new("ring") { IsTouchable = false };
    private readonly Label _call = new("", Call) { IsTouchable = false };
    private readonly IconImage _hand = new("Pointer", HandSize) { IsTouchable = false, Colour = Palette.Cream, SortingOrder = SortingOrder + targetSortingOffset + 1 };
    private readonly GenericButton dismissButton = new("Later") { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) };
    private readonly List<Graphic> graphicsBuffer = [];

    private Vector2 padding = defaultPadding;
    private int? previousSortingOrder;
    private bool dimHeld;
    private TutorialOverlayUI? _overlay;

    public event Action? Dismissed;

    public bool IsShowing => content.IsActiveItself;

    /// <summary>There is something to follow or to read, and keys are meant for that.</summary>
    public bool IsOpen => IsShowing || Overlay is not null;

    public UIElement? Target { get; private set; }

    private TutorialOverlayUI? Overlay => _overlay is { IsDestroyed: false } ? _overlay : null;

    public void Show(UIElement? target, string call = "") => Show(target, defaultPadding, call);

    /// <param name="room">Between the target and the ring around it.</param>
    /// <param name="call">A few words beside it.</param>
    public void Show(UIElement? target, Vector2 room, string call = "")
    {
        if (target is null)
        {
            D.LogError("TutorialSpotlight: Show was given no target");
            return;
        }

        if (Target != target) Lower();
        (Target, padding, dimHeld, _call.Text) = (target, room, false, call);
        content.IsActiveItself = highlightDecoration.IsActiveItself = _call.IsActiveItself = _hand.IsActiveItself = dismissButton.IsActiveItself = true;
        Lift(target);
        Fit(target);
    }

    public void Hide()
    {
        Lower();
        dimHeld = content.IsActiveItself = false;
    }

    /// <summary>The target has done its work; what comes next lies over the same darkness.</summary>
    public void HideKeepingDim()
    {
        if (!IsShowing) return;
        Lower();
        dimHeld = true;
        highlightDecoration.IsActiveItself = _call.IsActiveItself = _hand.IsActiveItself = dismissButton.IsActiveItself = false;
    }

    public void ReleaseDim()
    {
        if (dimHeld) Hide();
    }

    public void HideIfTargeting(UIElement? target)
    {
        if (target is not null && Target == target) Hide();
    }

    /// <summary>The player doesn't want to hear of it now.</summary>
    public void Dismiss()
    {
        if (!IsShowing) return;
        Hide();
        Callbacks.Raise(Dismissed, this);
    }

    /// <summary>The way back by a key: from what there is to read, or past what there is to follow.</summary>
    public void StepBack()
    {
        if (Overlay is { } overlay) overlay.Close();
        else Dismiss();
    }

    /// <summary>The player is needed elsewhere, whether he has read all or not.</summary>
    public void Leave()
    {
        Hide();
        Overlay?.Destroy();
        _overlay = null;
    }

    /// <summary>Puts something to read over the darkness, in place of what was there.</summary>
    internal void Add(TutorialOverlayUI overlay)
    {
        Overlay?.Destroy();
        _canvas.Children.Add(_overlay = overlay);
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        foreach ((Colour colour, float width) in ((Colour, float)[])[(Palette.Flame, 0f), (Palette.Amber, 9f), (Palette.Sun, 18f)])
        {
            highlightDecoration.Children.Add(new Shape(Surfaces.Plain(Colour.Clear, 44f - width) with { Edge = colour, EdgeWidth = 10f, Lean = Surfaces.Lean, Shadow = Palette.Sun.WithAlpha(width == 0f ? 0.3f : 0f), ShadowBlur = 50f })
            {
                Place = Place.Fill(width, width, width, width), IsTouchTarget = false,
            });
        }

        dismissButton.OnClick = Dismiss;
        content.Children.Add([dim, highlightDecoration, _call, _hand, new PageRoom(MostGrowth) { Children = { dismissButton } }]);
        _canvas.Children.Add(content);
        Object.Children.Add(_canvas);
    }

    protected override void OnDisabled() => Hide();

    protected override void OnLateFrame()
    {
        // Keys must not press what lies below.
        if (Overlay is { } overlay) Hold(overlay);
        if (!IsShowing || dimHeld) return;
        if (Target is not { IsDestroyed: false, IsActive: true } target) Hide();
        else Fit(target);
    }

    private void Hold(UIElement element)
    {
        if (PopupController.Instance?.IsAnyOpen() != true && World.UI.Selected != element) World.UI.Select(element);
    }

    private void Lift(UIElement target)
    {
        if (previousSortingOrder is not null || target.SortingOrder == SortingOrder + targetSortingOffset) return;
        previousSortingOrder = target.SortingOrder ?? int.MinValue;
        target.SortingOrder = SortingOrder + targetSortingOffset;
        PopupController.SelectOnScreen(target);
    }

    private void Lower()
    {
        if (Target is { IsDestroyed: false } target && previousSortingOrder is { } order) target.SortingOrder = order == int.MinValue ? null : order;
        (Target, previousSortingOrder) = (null, null);
    }

    /// <summary>Lays the ring around what is seen of the target, wherever that moves.</summary>
    private void Fit(UIElement target)
    {
        Hold(target);
        graphicsBuffer.Clear();
        target.CollectInChildren(graphicsBuffer);
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        foreach (Graphic graphic in graphicsBuffer) Widen(graphic.Rect.ScreenArea);
        if (graphicsBuffer.Count == 0) Widen(target.Rect.ScreenArea);

        double now = World.Clock.RealTime;
        float breath = Breath * 0.5f * (1f + MathF.Sin((float)(now / BreathSeconds % 1d) * MathF.Tau));
        Vector2 room = content.Rect.Size, half = room / 2f;
        Vector2 low = Vector2.Clamp(content.Rect.ToLocal(min) - padding - new Vector2(breath), -half, half);
        Vector2 high = Vector2.Clamp(content.Rect.ToLocal(max) + padding + new Vector2(breath), -half, half);
        Vector2 middle = (low + high) / 2f, size = high - low;
        highlightDecoration.Place = Place.Centre(size.X, size.Y, middle.X, middle.Y);

        // The words stand where there is more room.
        float growth = Math.Clamp(room.Y / room.X, 1f, MostGrowth);
        _call.Rect.LocalScale = _hand.Rect.LocalScale = new Vector3(growth, growth, 1f);
        float words = _call.NaturalSize.X / 2f * growth + 40f;
        bool isUpright = room.Y > room.X;
        _call.Place = isUpright
            ? Place.Centre(null, null, Math.Clamp(middle.X, words - half.X, half.X - words), high.Y + 90f * growth)
            : Place.Centre(null, null, middle.X > 0f ? low.X - words : high.X + words, middle.Y);
        float tap = TapWay * MathF.Max(0f, MathF.Sin((float)(now / TapSeconds % 1d) * MathF.Tau));
        _hand.Place = Place.Centre(HandSize, HandSize, middle.X + size.X * 0.2f, low.Y - tap + 75f - HandSize / 2f * growth);

        void Widen(Rectangle area) => (min, max) = (Vector2.Min(min, new Vector2(area.X, area.Y)), Vector2.Max(max, new Vector2(area.Right, area.Top)));
    }
}
