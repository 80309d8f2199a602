using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>Shows a part of something larger, which the player drags or turns the wheel to see the rest of.</summary>
public class ScrollView : UIElement
{
    /// <summary>Units that a notch of the wheel moves the content.</summary>
    private const float WheelStep = 130f;

    /// <summary>How easily the content is pulled beyond its edges.</summary>
    private const float Slack = 0.55f;

    /// <summary>Beside the content shadows and the focus ring are seen whole.</summary>
    private const float RoomBeside = 30f;

    /// <summary>Around what is to be seen.</summary>
    private const float RoomAround = 24f;

    private readonly ScrollMotion _motion = new();
    private Vector2 _grip;
    private ScrollView? _outer;

    public ScrollView(ScrollAxes axes = ScrollAxes.Vertical, string name = "")
        : base(name)
    {
        Viewport = new UIElement("viewport") { Place = Place.Fill() with { Pivot = Spot.TopLeft }, ClipsChildren = true, IsTouchTarget = true };
        Content = new UIElement("content");
        Children.Add(Viewport);
        Viewport.Children.Add(Content);
        Components.Add(_motion);
        SetAxes(axes);
    }

    /// <summary>Raised once in each frame in which the content has moved, whoever moved it, with the normalised position.</summary>
    public Action<Vector2>? Changed { get; set; }

    /// <summary>The part that is seen. Its pivot is its start, so content at (0, 0) shows its own start.</summary>
    public UIElement Viewport { get; }

    /// <summary>What is scrolled. Give it a layout, and it is as long as its children need.</summary>
    public UIElement Content { get; }

    public ScrollAxes Axes { get; private set; }

    /// <summary>False holds the content where it is, whatever the player does.</summary>
    public bool IsScrollable { get; set; } = true;

    /// <summary>How much of each side of the view lies beneath something else. What is to be seen keeps clear of it.</summary>
    public Insets Covered { get; set; }

    /// <summary>The content glides on after a drag.</summary>
    public bool HasInertia { get; set; } = true;

    /// <summary>The content can be pulled a little beyond its edges and springs back.</summary>
    public bool IsElastic { get; set; } = true;

    public bool IsDragged { get; private set; }

    /// <summary>Units per second at which the content glides.</summary>
    public Vector2 Velocity
    {
        get => _motion.Velocity;
        set => _motion.Velocity = value;
    }

    /// <summary>x from 0 at the left end to 1 at the right one, y from 0 at the foot to 1 at the top.</summary>
    public Vector2 NormalisedPosition
    {
        get
        {
            Rectangle view = Viewport.Rect.Area, content = ContentArea;
            Vector2 hidden = content.Size - view.Size;
            return new Vector2(hidden.X > 0f ? (view.X - content.X) / hidden.X : 0f, hidden.Y > 0f ? (view.Y - content.Y) / hidden.Y : 1f);
        }
        set
        {
            Rectangle view = Viewport.Rect.Area, content = ContentArea;
            Vector2 hidden = Vector2.Max(Vector2.Zero, content.Size - view.Size);
            Vector2 target = new(view.X - hidden.X * value.X, hidden.Y > 0f ? view.Y - hidden.Y * value.Y : view.Top - content.Height);
            MoveContent(target - new Vector2(content.X, content.Y));
        }
    }

    /// <summary>The content's rectangle in the space of the viewport.</summary>
    internal Rectangle ContentArea
    {
        get
        {
            Rectangle area = Content.Rect.Area;
            Vector3 place = Content.Rect.LocalPosition, scale = Content.Rect.LocalScale;
            return new Rectangle(place.X + area.X * scale.X, place.Y + area.Y * scale.Y, area.Width * scale.X, area.Height * scale.Y);
        }
    }

    /// <summary>The part of the screen in which the content can be seen and pressed.</summary>
    internal Rectangle FreeArea
    {
        get
        {
            float unit = Viewport.Rect.Scale.X;
            return new Insets(Covered.Left * unit, Covered.Top * unit, Covered.Right * unit, Covered.Bottom * unit).Within(Viewport.Rect.ScreenArea);
        }
    }

    /// <summary>Lets it scroll along other axes, and puts the content to its start.</summary>
    public void SetAxes(ScrollAxes axes)
    {
        Axes = axes;
        Viewport.ClipInsets = axes switch
        {
            ScrollAxes.Horizontal => new Insets(0f, -RoomBeside),
            ScrollAxes.Vertical => new Insets(-RoomBeside, 0f),
            _ => default,
        };
        Content.Place = axes switch
        {
            ScrollAxes.Horizontal => Place.AlongLeft(0f) with { Pivot = Spot.TopLeft, Position = Vector2.Zero, FitsWidth = true },
            ScrollAxes.Vertical => Place.AlongTop(0f) with { Pivot = Spot.TopLeft, Position = Vector2.Zero, FitsHeight = true },
            _ => Place.TopLeft(0f, 0f),
        };
    }

    /// <summary>Glides until something in the content is seen whole, with some room around it.</summary>
    public void Show(UIElement element, float margin = RoomAround)
    {
        float unit = Viewport.Rect.Scale.X;
        if (unit <= 0f) return;
        Vector2 way = FindWayTo(element, margin);
        Stop();
        _motion.GlideBy(way / unit);
    }

    /// <summary>Ends all movement where it is.</summary>
    public void Stop() => _motion.Stop();

    protected internal override bool Hears(PointerEventKind kind) => kind >= PointerEventKind.DragPossible || base.Hears(kind);

    protected override void OnPointer(PointerEventKind kind, Pointer pointer)
    {
        if (kind == PointerEventKind.DragBegun) _outer = FindOuter(pointer);
        if (_outer is not null && kind is PointerEventKind.DragBegun or PointerEventKind.Dragged or PointerEventKind.DragEnded)
        {
            _outer.Tell(kind, pointer);
            return;
        }

        switch (kind)
        {
            case PointerEventKind.DragPossible:
                Stop();
                break;
            case PointerEventKind.DragBegun:
                IsDragged = IsScrollable;
                _grip = Content.Rect.AnchoredPosition - Viewport.Rect.ToLocal(pointer.PressPosition);
                break;
            case PointerEventKind.Dragged when IsDragged:
                Drag(pointer);
                break;
            case PointerEventKind.DragEnded:
                IsDragged = false;
                break;
            case PointerEventKind.Scrolled when IsScrollable:
                Turn(pointer.Scroll);
                break;
        }
    }

    internal void MoveContent(Vector2 way)
    {
        if (way != Vector2.Zero) Content.Rect.AnchoredPosition += way;
    }

    /// <summary>The way on the screen that the content goes to show something whole.</summary>
    internal Vector2 FindWayTo(UIElement element, float margin = RoomAround)
    {
        Rectangle view = FreeArea;
        Rectangle wanted = element.Rect.ScreenArea.Grow(margin * Viewport.Rect.Scale.X);
        return Allow(new Vector2(FindWay(wanted.X, wanted.Right, view.X, view.Right), -FindWay(-wanted.Top, -wanted.Y, -view.Top, -view.Y)));

        // Of something larger than the view, the start is shown.
        static float FindWay(float low, float high, float viewLow, float viewHigh)
        {
            if (low < viewLow || high - low > viewHigh - viewLow) return viewLow - low;
            return high > viewHigh ? viewHigh - high : 0f;
        }
    }

    /// <summary>The part of a way along which it scrolls.</summary>
    internal Vector2 Allow(Vector2 way) =>
        new((Axes & ScrollAxes.Horizontal) != 0 ? way.X : 0f, (Axes & ScrollAxes.Vertical) != 0 ? way.Y : 0f);

    /// <summary>The way that the content has to go so that no gap shows between it and an edge of the view.</summary>
    internal Vector2 FindWayBack()
    {
        Rectangle view = Viewport.Rect.Area, content = ContentArea;
        bool isAtLeft = content.Width <= view.Width || content.X > view.X;
        bool isAtTop = content.Height <= view.Height || content.Top < view.Top;
        float x = isAtLeft ? view.X - content.X : MathF.Max(0f, view.Right - content.Right);
        float y = isAtTop ? view.Top - content.Top : MathF.Min(0f, view.Y - content.Y);
        return Allow(new Vector2(x, y));
    }

    /// <summary>A drag across a list that scrolls one way only is meant for the list around it.</summary>
    private ScrollView? FindOuter(Pointer pointer)
    {
        Vector2 way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        bool isAcross = (Axes == ScrollAxes.Horizontal && way.Y > way.X) || (Axes == ScrollAxes.Vertical && way.X > way.Y);
        return isAcross ? Parent?.GetInParents<ScrollView>() : null;
    }

    private void Drag(Pointer pointer)
    {
        MoveContent(Allow(_grip + Viewport.Rect.ToLocal(pointer.Position) - Content.Rect.AnchoredPosition));
        Vector2 back = FindWayBack();
        MoveContent(back);
        if (!IsElastic) return;
        Vector2 size = Viewport.Rect.Size;
        MoveContent(-new Vector2(Yield(back.X, size.X), Yield(back.Y, size.Y)));

        // The farther it is pulled, the less it gives way, and never as far as the view is long.
        static float Yield(float way, float size) => size <= 0f ? 0f : way * Slack * size / (MathF.Abs(way) * Slack + size);
    }

    private void Turn(Vector2 notches)
    {
        // A wheel turns one way only; in a row it goes sideways.
        if (Axes == ScrollAxes.Horizontal && notches.X == 0f) notches = new Vector2(-notches.Y, 0f);
        Velocity = Vector2.Zero;
        _motion.GlideBy(Allow(-notches) * WheelStep);
    }
}
