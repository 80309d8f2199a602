using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>
/// The place of an interface element: anchored to its parent's rectangle, y upwards. One world unit is one pixel of the screen.
/// Anchors and pivot go from (0, 0) at the lower left to (1, 1) at the upper right and may lie beyond.
/// Setting them leaves <see cref="AnchoredPosition"/> and <see cref="SizeDelta"/> as they are.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 _anchorMin = new(0.5f);
    private Vector2 _anchorMax = new(0.5f);
    private Vector2 _pivot = new(0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta = new(100f);

    internal RectTransform(SceneObject owner)
        : base(owner)
    {
    }

    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Change(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Change(ref _anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => _pivot;
        set => Change(ref _pivot, value);
    }

    /// <summary>From the anchors' middle, weighted by the pivot, to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set => Change(ref _anchoredPosition, value);
    }

    /// <summary>How much larger the rectangle is than the room between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Change(ref _sizeDelta, value);
    }

    /// <summary>The rectangle in its own space, with the pivot at (0, 0).</summary>
    public Rectangle Rect
    {
        get
        {
            Vector2 size = Size;
            return new Rectangle(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public Vector2 Size => ParentSize * (_anchorMax - _anchorMin) + _sizeDelta;

    private Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : Vector2.Zero;

    protected override Vector3 GetPlaceInParent()
    {
        if (Parent is not RectTransform parent) return LocalPosition + new Vector3(_anchoredPosition, 0f);
        Rectangle room = parent.Rect;
        Vector2 anchor = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
        return new Vector3(room.X + room.Width * anchor.X + _anchoredPosition.X, room.Y + room.Height * anchor.Y + _anchoredPosition.Y, LocalPosition.Z);
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkStale();
    }
}
