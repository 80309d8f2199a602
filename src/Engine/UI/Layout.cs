using System.Numerics;

namespace Korvalo.Engine.UI;

/// <summary>
/// Places the children of the element that it is given to. It sets the size of children that ask for one by their content,
/// their best size or their share; others keep the size that they have. Children that are switched off don't count.
/// </summary>
public abstract class Layout
{
    /// <summary>Room between the element's edges and its children.</summary>
    public Insets Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children go in room that they don't take.</summary>
    public Vector2 Alignment { get; set => Change(ref field, value); } = Spot.TopLeft;

    /// <summary>The element whose children it places.</summary>
    public UIElement? Owner { get; internal set; }

    /// <summary>What the children need together, along an axis: 0 is x, 1 is y.</summary>
    protected internal abstract Demand Measure(UIElement owner, int axis);

    /// <summary>Places the children along an axis. The size of the owner is settled; for y, so are all widths.</summary>
    protected internal abstract void Arrange(UIElement owner, int axis);

    protected static bool Counts(UIElement child) => child is { IsActiveItself: true, IgnoresLayout: false, IsDestroyed: false };

    /// <summary>Places one child in a stretch of room, by its demand and the alignment.</summary>
    protected void PlaceIn(UIElement child, int axis, float start, float room, Demand demand, bool fills = false)
    {
        float size = fills && !demand.IsFixed ? MathF.Max(demand.Least, room) : demand.Take(room);
        child.Rect.Place(axis, start + (room - size) * ShareBefore(axis), size);
    }

    /// <summary>The part of spare room that goes before the children: left of them, or above them.</summary>
    protected float ShareBefore(int axis) => axis == 0 ? Alignment.X : 1f - Alignment.Y;

    protected float PaddingBefore(int axis) => axis == 0 ? Padding.Left : Padding.Top;

    protected void Change<T>(ref T field, T value)
        where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Owner?.MarkLayout();
    }
}
