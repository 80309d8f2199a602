using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Windowing;

namespace Korvalo.Engine.UI;

/// <summary>An object of an interface. Children are drawn over their parent, later ones over earlier ones.</summary>
public class UIElement : SceneObject
{
    private Layer? _layer;
    private PointerEvents? _events;
    private bool _isEnabled;

    public UIElement(string name = "")
        : base(name)
    {
    }

    /// <summary>Raised after a layout that gave it another size.</summary>
    public event Action? SizeChanged;

    public RectTransform Rect => (RectTransform)Transform;

    /// <summary>Puts it somewhere in its parent: anchors, pivot, position and size at once.</summary>
    public Place Place
    {
        get => new()
        {
            AnchorMin = Rect.AnchorMin,
            AnchorMax = Rect.AnchorMax,
            Pivot = Rect.Pivot,
            Position = Rect.AnchoredPosition,
            SizeDelta = Rect.SizeDelta,
            FitsWidth = FitsWidth,
            FitsHeight = FitsHeight,
        };
        set
        {
            Rect.AnchorMin = value.AnchorMin;
            Rect.AnchorMax = value.AnchorMax;
            Rect.Pivot = value.Pivot;
            Rect.SizeDelta = value.SizeDelta;
            Rect.AnchoredPosition = value.Position;
            FitsWidth = value.FitsWidth;
            FitsHeight = value.FitsHeight;
        }
    }

    /// <summary>The uppermost element above it, which spans the screen; none while it is being built.</summary>
    public Canvas? Canvas => this as Canvas ?? (Parent as UIElement)?.Canvas;

    /// <summary>Opacity of itself and all below it. Alone it doesn't keep touches away.</summary>
    public float Alpha { get; set; } = 1f;

    /// <summary>False lets the pointer through to what lies beneath, for itself and all below it.</summary>
    public bool IsTouchable { get; set; } = true;

    /// <summary>False switches off all controls, itself and below it. They still keep the pointer from what lies beneath.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>Takes the pointer away from what lies beneath its rectangle.</summary>
    public bool IsTouchTarget { get; set; }

    /// <summary>It is gone in a moment. Pointers press it, but keys reach what lies beneath.</summary>
    public bool IsFleeting { get; set; }

    /// <summary>Cuts off what its children draw outside its rectangle, and the touches there.</summary>
    public bool ClipsChildren { get; set; }

    /// <summary>Moves the edges of that cut inwards.</summary>
    public Insets ClipInsets { get; set; }

    /// <summary>
    /// Lifts it with all below it out of its parent's drawing order: higher numbers are drawn over lower ones, on the whole screen.
    /// None leaves it in its place.
    /// </summary>
    public int? SortingOrder
    {
        get => _layer?.Order;
        set => SetSortingOrder(value);
    }

    /// <summary>The order in which it is really drawn: its own, or that of the nearest element above it that has one.</summary>
    public int DrawnOrder => SortingOrder ?? (Parent as UIElement)?.DrawnOrder ?? 0;

    /// <summary>What the pointer does to it. An event goes to the nearest element, upwards, that listens to its kind.</summary>
    public PointerEvents Events
    {
        get => _events ??= new PointerEvents();
        set => _events = value;
    }

    /// <summary>Places its children. Without one they stand where their anchors say.</summary>
    public Layout? Layout
    {
        get;
        set
        {
            if (field == value) return;
            if (value?.Owner is { } owner) throw new InvalidOperationException($"{value} already places the children of {owner}.");
            field?.Owner = null;
            field = value;
            value?.Owner = this;
            MarkLayout();
        }
    }

    /// <summary>Its parent's layout leaves it alone.</summary>
    public bool IgnoresLayout { get; set => Change(ref field, value); }

    /// <summary>It is as wide as its content asks for, if that asks for anything.</summary>
    public bool FitsWidth { get; set => Change(ref field, value); } = true;

    /// <summary>It is as high as its content asks for, if that asks for anything.</summary>
    public bool FitsHeight { get; set => Change(ref field, value); } = true;

    /// <summary>What it needs at least; 0 leaves that to its content.</summary>
    public Vector2 LeastSize { get; set => Change(ref field, value); }

    /// <summary>What it takes if it can; 0 leaves that to its content.</summary>
    public Vector2 BestSize { get; set => Change(ref field, value); }

    /// <summary>Its share of the room that a layout has left over.</summary>
    public Vector2 Flexible { get; set => Change(ref field, value); }

    public AspectFit AspectFit { get; set => Change(ref field, value); }

    /// <summary>Width through height, where it is kept.</summary>
    public float Aspect { get; set => Change(ref field, value); } = 1f;

    /// <summary>Interactable, and so is everything above it.</summary>
    public bool IsInteractableInTree => IsInteractable && (Parent is not UIElement parent || parent.IsInteractableInTree);

    /// <summary>The room that it takes from fingers at least, around its middle, however small it is.</summary>
    protected internal virtual Vector2 FingerSize => Vector2.Zero;

    /// <summary>What a mouse looks like over it.</summary>
    protected internal virtual CursorShape Cursor => (Parent as UIElement)?.Cursor ?? CursorShape.Arrow;

    /// <summary>A press on it selects it.</summary>
    protected internal virtual bool IsSelectable => _events is { Selected: not null } or { Deselected: not null };

    internal bool HasLayer => _layer is not null;

    internal bool HearsSizeChanges => SizeChanged is not null;

    internal LayoutNode Node => field ??= new LayoutNode(this);

    /// <summary>The part of its rectangle, in its own space, in which its children are seen.</summary>
    internal Rectangle ClipArea => ClipInsets.Within(Rect.Area);

    /// <summary>Gives it another parent. One that keeps its place on the screen keeps its size there, too.</summary>
    public override void MoveTo(SceneObject? parent, bool keepWorldPose)
    {
        Vector2 size = Rect.Size;
        base.MoveTo(parent, keepWorldPose);
        if (keepWorldPose)
        {
            Rect.SetSize(0, size.X);
            Rect.SetSize(1, size.Y);
        }

        Node.Mark();
        Node.MarkResized();
    }

    /// <summary>Lays out everything that has changed around it now, instead of at the end of the frame.</summary>
    public void LayoutNow()
    {
        UIElement root = this;
        while (root.Parent is UIElement parent) root = parent;
        LayoutPass.Run(root);
    }

    /// <summary>Says that it needs another size than before, or that its children have to be placed anew.</summary>
    public void MarkLayout() => Node.Mark();

    /// <summary>What it asks of a layout along an axis: 0 is x, 1 is y.</summary>
    public Demand GetDemand(int axis) => Node.GetDemand(axis);

    /// <summary>The nearest element, from this one upwards, that wants to hear of such events.</summary>
    public UIElement? FindListener(PointerEventKind kind)
    {
        for (UIElement? at = this; at is not null; at = at.Parent as UIElement)
        {
            if (at.Hears(kind)) return at;
        }

        return null;
    }

    /// <summary>Lets it hear of what a pointer does, as if it had been meant itself: so a card hands on drags to its list.</summary>
    public void Tell(PointerEventKind kind, Pointer pointer)
    {
        // What is switched off in the middle of a press still has to let go of it.
        bool isEnd = kind is PointerEventKind.Left or PointerEventKind.Released or PointerEventKind.DragEnded;
        if (IsDestroyed || (!IsActive && !isEnd)) return;
        try
        {
            OnPointer(kind, pointer);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this, $"It failed when it was {kind}.");
        }

        if (IsActive) Callbacks.Raise(_events?[kind], pointer, this);
    }

    /// <summary>Whether it wants such events; otherwise they go to those above it.</summary>
    protected internal virtual bool Hears(PointerEventKind kind) => _events?[kind] is not null;

    /// <summary>What it does itself, before those who listen to it.</summary>
    protected virtual void OnPointer(PointerEventKind kind, Pointer pointer)
    {
    }

    /// <summary>It has become the selected element, or is it no more.</summary>
    protected internal virtual void OnSelectionChanged(bool isSelected) =>
        Callbacks.Raise(isSelected ? _events?.Selected : _events?.Deselected, this);

    /// <summary>It was switched on, by itself or with all around it. Its children follow.</summary>
    protected virtual void OnEnabled()
    {
    }

    /// <summary>It was switched off, by itself or with all around it, or is about to be destroyed.</summary>
    protected virtual void OnDisabled()
    {
    }

    /// <summary>What its content needs along an axis; nothing if its content needs no certain size.</summary>
    protected internal virtual Demand? Measure(int axis) => Layout?.Measure(this, axis);

    protected override Transform CreateTransform() => new RectTransform(this);

    protected internal override void OnChildrenChanged()
    {
        if (Layout is not null) MarkLayout();
        Node.MarkBelow();
    }

    private protected override void OnActivityChanged()
    {
        if (_isEnabled == IsActive) return;
        _isEnabled = IsActive;
        try
        {
            if (_isEnabled) OnEnabled();
            else OnDisabled();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this, $"It failed when it was switched {(_isEnabled ? "on" : "off")}.");
        }
    }

    internal void RaiseSizeChanged() => Callbacks.Raise(SizeChanged, this);

    private protected void Change<T>(ref T field, T value)
        where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkLayout();
    }

    private void SetSortingOrder(int? order)
    {
        if (order is null)
        {
            _layer?.DestroyNow();
            _layer = null;
            return;
        }

        if (_layer is null) Components.Add(_layer = new Layer());
        _layer.Order = order.Value;
    }
}
