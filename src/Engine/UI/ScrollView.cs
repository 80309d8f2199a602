using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>Shows a part of something larger, which the player drags or turns the wheel to see the rest of.</summary>
public class ScrollView : UIElement
{
    /// <summary>Units that a notch of the wheel moves the content.</summary>
    private const float WheelStep = 130f;

    /// <summary>How fast the content follows the wheel, and returns from beyond its edges: the part of the way per second.</summary>
    private const float Pull = 20f;

    /// <summary>What is left of the speed after a second of gliding.</summary>
    private const float Glide = 0.135f;

    /// <summary>Beside the content shadows and the focus ring are seen whole.</summary>
    private const float RoomBeside = 30f;

    private Vector2 _grip;
    private Vector2 _rest;
    private ScrollView? _outer;
    private Rectangle _seenContent;
    private Rectangle _seenView;

    public ScrollView(ScrollAxes axes = ScrollAxes.Vertical, string name = "")
        : base(name)
    {
        Viewport = new UIElement("viewport") { Place = Place.Fill(), ClipsChildren = true, IsTouchTarget = true };
        Content = new UIElement("content");
        Children.Add(Viewport);
        Viewport.Children.Add(Content);
        Components.Add(new Motion());
        SetAxes(axes);
    }

    /// <summary>Raised once in each frame in which the content has moved, whoever moved it, with the normalised position.</summary>
    public Action<Vector2>? Changed { get; set; }

    public UIElement Viewport { get; }

    /// <summary>What is scrolled. Give it a layout, and it is as long as its children need.</summary>
    public UIElement Content { get; }

    public ScrollAxes Axes { get; private set; }

    /// <summary>False holds the content where it is, whatever the player does.</summary>
    public bool IsScrollable { get; set; } = true;

    /// <summary>The content glides on after a drag.</summary>
    public bool HasInertia { get; set; } = true;

    /// <summary>The content can be pulled a little beyond its edges and springs back.</summary>
    public bool IsElastic { get; set; } = true;

    /// <summary>Units per second at which the content glides.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragged { get; private set; }

    /// <summary>x from 0 at the left end to 1 at the right one, y from 0 at the foot to 1 at the top.</summary>
    public Vector2 NormalisedPosition
    {
        get
        {
            Rectangle view = Viewport.Rect.Area, content = ContentArea;
            return new Vector2(Share(content.Width - view.Width, view.X - content.X, 0f), Share(content.Height - view.Height, view.Y - content.Y, 1f));

            static float Share(float hidden, float before, float start) => hidden > 0f ? before / hidden : start;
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
    private Rectangle ContentArea
    {
        get
        {
            Rectangle area = Content.Rect.Area;
            Vector3 place = Content.Rect.LocalPosition, scale = Content.Rect.LocalScale;
            return new Rectangle(place.X + area.X * scale.X, place.Y + area.Y * scale.Y, area.Width * scale.X, area.Height * scale.Y);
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
    public void Show(UIElement element, float margin = 24f)
    {
        Rectangle view = Viewport.Rect.ScreenArea, wanted = element.Rect.ScreenArea;
        float unit = Viewport.Rect.Scale.X;
        if (unit <= 0f) return;
        wanted = wanted.Grow(margin * unit);
        Velocity = Vector2.Zero;
        _rest = Allowed(new Vector2(Miss(wanted.X, wanted.Right, view.X, view.Right), -Miss(-wanted.Top, -wanted.Y, -view.Top, -view.Y)) / unit);

        // Of something larger than the view, the start is shown.
        static float Miss(float low, float high, float viewLow, float viewHigh)
        {
            if (low < viewLow || high - low > viewHigh - viewLow) return viewLow - low;
            return high > viewHigh ? viewHigh - high : 0f;
        }
    }

    /// <summary>Ends all movement where it is.</summary>
    public void Stop() => Velocity = _rest = Vector2.Zero;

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
                Vector2 turn = Axes == ScrollAxes.Horizontal && pointer.Scroll.X == 0f ? new Vector2(-pointer.Scroll.Y, 0f) : pointer.Scroll;
                Velocity = Vector2.Zero;
                _rest += Allowed(-turn) * WheelStep;
                break;
        }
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
        MoveContent(Allowed(_grip + Viewport.Rect.ToLocal(pointer.Position) - Content.Rect.AnchoredPosition));
        Vector2 beyond = GetWayBack();
        MoveContent(beyond);
        if (!IsElastic) return;
        Vector2 size = Viewport.Rect.Size;
        MoveContent(-new Vector2(Resist(beyond.X, size.X), Resist(beyond.Y, size.Y)));

        static float Resist(float way, float size) => size <= 0f ? 0f : (1f - 1f / (MathF.Abs(way) * 0.55f / size + 1f)) * size * MathF.Sign(way);
    }

    private void MoveContent(Vector2 way)
    {
        if (way != Vector2.Zero) Content.Rect.AnchoredPosition += way;
    }

    private Vector2 Allowed(Vector2 way) =>
        new(Axes.HasFlag(ScrollAxes.Horizontal) ? way.X : 0f, Axes.HasFlag(ScrollAxes.Vertical) ? way.Y : 0f);

    /// <summary>The way that the content has to go so that no gap shows between it and an edge of the view.</summary>
    private Vector2 GetWayBack()
    {
        Rectangle view = Viewport.Rect.Area, content = ContentArea;
        float x = content.Width <= view.Width || content.X > view.X ? view.X - content.X : MathF.Max(0f, view.Right - content.Right);
        float y = content.Height <= view.Height || content.Top < view.Top ? view.Top - content.Top : MathF.Min(0f, view.Y - content.Y);
        return Allowed(new Vector2(x, y));
    }

    private void Advance(float seconds)
    {
        if (seconds > 0f)
        {
            if (IsDragged) Velocity = Vector2.Lerp(Velocity, HasInertia ? Allowed(new Vector2(ContentArea.X - _seenContent.X, ContentArea.Top - _seenContent.Top)) / seconds : Vector2.Zero, MathF.Min(1f, seconds * 10f));
            else Coast(seconds);
        }

        Rectangle view = Viewport.Rect.Area, content = ContentArea;
        if (view == _seenView && content == _seenContent) return;
        (_seenView, _seenContent) = (view, content);
        Callbacks.Raise(Changed, NormalisedPosition, this);
    }

    private void Coast(float seconds)
    {
        if (_rest != Vector2.Zero)
        {
            Vector2 step = _rest.LengthSquared() < 0.25f ? _rest : _rest * (1f - MathF.Exp(-Pull * seconds));
            _rest -= step;
            MoveContent(step);
            Vector2 back = GetWayBack();
            MoveContent(back);
            if (back != Vector2.Zero) _rest = Vector2.Zero;
            return;
        }

        Vector2 beyond = GetWayBack();
        if (beyond == Vector2.Zero && Velocity == Vector2.Zero) return;
        Vector2 velocity = Velocity, way = Vector2.Zero;
        for (int axis = 0; axis < 2; axis++)
        {
            float speed = velocity[axis];
            way[axis] = beyond[axis] != 0f ? SpringBack(beyond[axis], ref speed, seconds) : GlideOn(ref speed, seconds);
            velocity[axis] = speed;
        }

        Velocity = velocity;
        MoveContent(way);
        if (!IsElastic) MoveContent(GetWayBack());
    }

    private float GlideOn(ref float speed, float seconds)
    {
        speed = HasInertia && MathF.Abs(speed) > 5f ? speed * MathF.Pow(Glide, seconds) : 0f;
        return speed * seconds;
    }

    /// <summary>A spring without swing: overshoots as far as the speed carries it, and comes to rest at the edge.</summary>
    private float SpringBack(float wayBack, ref float speed, float seconds)
    {
        if (!IsElastic || (MathF.Abs(wayBack) < 0.25f && MathF.Abs(speed) < 5f))
        {
            speed = 0f;
            return wayBack;
        }

        float kept = MathF.Exp(-Pull * seconds);
        float push = (speed - Pull * wayBack) * seconds;
        speed = (speed - Pull * push) * kept;
        return wayBack + (push - wayBack) * kept;
    }

    /// <summary>Moves the content on each frame.</summary>
    private sealed class Motion : Component
    {
        protected internal override void OnLateFrame() => ((ScrollView)Object).Advance(World.Clock.UnscaledFrameTime);
    }
}
