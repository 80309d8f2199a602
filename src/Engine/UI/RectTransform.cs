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
    private readonly UIElement _element;
    private Vector2 _anchorMin = new(0.5f);
    private Vector2 _anchorMax = new(0.5f);
    private Vector2 _pivot = new(0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta;
    private float _depth;

    /// <summary>The size that it had before a layout changed it, along each axis.</summary>
    private Vector2 _givenSize = new(float.NaN);

    internal RectTransform(UIElement element)
        : base(element) => _element = element;

    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Resize(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Resize(ref _anchorMax, value);
    }

    /// <summary>What turns and scales stay about.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Move(ref _pivot, value);
    }

    /// <summary>From the anchors' middle, weighted by the pivot, to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set => Move(ref _anchoredPosition, value);
    }

    /// <summary>How much larger the rectangle is than the room between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set
        {
            if (value.X != _sizeDelta.X) _givenSize.X = float.NaN;
            if (value.Y != _sizeDelta.Y) _givenSize.Y = float.NaN;
            Resize(ref _sizeDelta, value);
        }
    }

    /// <summary>From the lower left anchor to the lower left corner. Setting it leaves the upper right corner alone.</summary>
    public Vector2 LowerLeftOffset
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set => SetOffsets(value, UpperRightOffset);
    }

    /// <summary>From the upper right anchor to the upper right corner. Setting it leaves the lower left corner alone.</summary>
    public Vector2 UpperRightOffset
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(LowerLeftOffset, value);
    }

    /// <summary>From the parent's pivot to this one's.</summary>
    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + _anchoredPosition, _depth);
        set
        {
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
            if (_depth == value.Z) return;
            _depth = value.Z;
            MarkStale();
        }
    }

    /// <summary>The rectangle in its own space, with the pivot at (0, 0).</summary>
    public Rectangle Area
    {
        get
        {
            Vector2 size = Size;
            return new Rectangle(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public Vector2 Size
    {
        get
        {
            if (_anchorMin == _anchorMax || Parent is not RectTransform parent) return _sizeDelta;
            return parent.Size * (_anchorMax - _anchorMin) + _sizeDelta;
        }
    }

    /// <summary>The smallest upright rectangle on the screen that holds it.</summary>
    public Rectangle ScreenArea
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            GetWorldCorners(corners);
            Vector3 low = Vector3.Min(Vector3.Min(corners[0], corners[1]), Vector3.Min(corners[2], corners[3]));
            Vector3 high = Vector3.Max(Vector3.Max(corners[0], corners[1]), Vector3.Max(corners[2], corners[3]));
            return new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    private Vector2 AnchorPoint
    {
        get
        {
            if (Parent is not RectTransform parent) return Vector2.Zero;
            return parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parent._pivot);
        }
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        Rectangle area = Area;
        ref readonly Matrix4x4 toWorld = ref LocalToWorld;
        corners[0] = Vector3.Transform(new Vector3(area.X, area.Y, 0f), toWorld);
        corners[1] = Vector3.Transform(new Vector3(area.X, area.Top, 0f), toWorld);
        corners[2] = Vector3.Transform(new Vector3(area.Right, area.Top, 0f), toWorld);
        corners[3] = Vector3.Transform(new Vector3(area.Right, area.Y, 0f), toWorld);
    }

    /// <summary>A point of the screen in this element's own space.</summary>
    public Vector2 ToLocal(Vector2 screenPoint)
    {
        Vector3 local = ToLocalPoint(new Vector3(screenPoint, 0f));
        return new Vector2(local.X, local.Y);
    }

    /// <summary>Whether a point of the screen lies in the rectangle. One that is scaled to nothing holds no point.</summary>
    public bool Contains(Vector2 screenPoint) => Area.Contains(ToLocal(screenPoint));

    /// <summary>Sets both corners, each from its anchor.</summary>
    public void SetOffsets(Vector2 lowerLeft, Vector2 upperRight)
    {
        SizeDelta = upperRight - lowerLeft;
        AnchoredPosition = lowerLeft + _sizeDelta * _pivot;
    }

    /// <summary>Covers the parent's rectangle, whatever the content asks for.</summary>
    public void FillParent()
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(Vector2.Zero, Vector2.Zero);
        _element.FitsWidth = _element.FitsHeight = false;
    }

    /// <summary>Sets the size along an axis, 0 or 1, whatever the anchors are.</summary>
    public void SetSize(int axis, float size)
    {
        Vector2 delta = _sizeDelta;
        delta[axis] = size - (Size[axis] - delta[axis]);
        SizeDelta = delta;
    }

    /// <summary>The size along an axis that it was given, whatever a layout has made of it since.</summary>
    internal float GetGivenSize(int axis) => float.IsNaN(_givenSize[axis]) ? Size[axis] : _givenSize[axis];

    /// <summary>For layouts, along one axis: places it so far from the parent's upper left corner, inwards.</summary>
    internal void Place(int axis, float distance, float size)
    {
        _givenSize[axis] = GetGivenSize(axis);
        float corner = axis;
        Vector2 anchorMin = _anchorMin, anchorMax = _anchorMax, delta = _sizeDelta, position = _anchoredPosition;
        anchorMin[axis] = anchorMax[axis] = corner;
        delta[axis] = size;
        position[axis] = axis == 0 ? distance + size * _pivot.X : -distance - size * (1f - _pivot.Y);
        if (position != _anchoredPosition || anchorMin != _anchorMin || anchorMax != _anchorMax) MarkStale();
        bool isResized = Size[axis] != size;
        (_anchorMin, _anchorMax, _anchoredPosition, _sizeDelta) = (anchorMin, anchorMax, position, delta);
        if (!isResized) return;
        MarkStale();
        _element.Node.MarkResized(axis);
    }

    private void Move(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkStale();
    }

    private void Resize(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkStale();
        _element.Node.Mark();
        _element.Node.MarkResized();
    }
}
