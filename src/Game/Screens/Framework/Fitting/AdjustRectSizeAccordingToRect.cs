using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework.Fitting;

/// <summary>Makes its element larger than the room between its anchors, or smaller, by a part of another element's size.</summary>
public sealed class AdjustRectSizeAccordingToRect : Component
{
    public RectTransform? otherRect;

    /// <summary>The part of its width and height; below 0 this element shrinks.</summary>
    public Vector2 percenAdjustPerAxis = new(-0.5f, 0f);

    private UIElement Element => (UIElement)Object;

    public void SetRect()
    {
        if (otherRect is null || Element.Parent is not UIElement parent) return;
        Vector3 other = otherRect.TransformBoundsTo(parent.Rect).Size;
        Vector2 growth = new Vector2(other.X, other.Y) * percenAdjustPerAxis;
        Element.Rect.SetOffsets(-growth * Element.Rect.Pivot, growth * (Vector2.One - Element.Rect.Pivot));
    }

    protected override void OnEnabled()
    {
        Element.SizeChanged += SetRect;
        (otherRect?.Object as UIElement)?.SizeChanged += SetRect;
        SetRect();
    }

    protected override void OnDisabled()
    {
        Element.SizeChanged -= SetRect;
        (otherRect?.Object as UIElement)?.SizeChanged -= SetRect;
    }
}
