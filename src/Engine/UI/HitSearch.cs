using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>Finds what lies uppermost at a point of the screen.</summary>
internal struct HitSearch(Vector2 point, bool isFinger, bool isKey)
{
    private UIElement? _near;
    private float _nearDistance = float.PositiveInfinity;

    /// <summary>Looks through the layers from the uppermost down.</summary>
    public UIElement? Find(List<Layer> layers)
    {
        for (int i = layers.Count - 1; i >= 0; i--)
        {
            UIElement element = layers[i].Element;
            if (!IsReachable(element) || FindIn(element) is not { } hit) continue;
            return _near is not null && !HasOwnUse(hit) ? _near : hit;
        }

        return _near;
    }

    private static bool IsReachable(UIElement element) =>
        element.IsActive && element.IsTouchable && (element.Parent is not UIElement parent || IsReachable(parent));

    private UIElement? FindIn(UIElement element)
    {
        if (!element.IsActive || !element.IsTouchable) return null;
        if (!element.ClipsChildren || element.ClipArea.Contains(element.Rect.ToLocal(point)))
        {
            for (int i = element.Children.Count - 1; i >= 0; i--)
            {
                if (element.Children[i] is UIElement { HasLayer: false } child && FindIn(child) is { } hit) return hit;
            }
        }

        return element.IsTouchTarget && !(isKey && element.IsFleeting) && Touches(element) ? element : null;
    }

    private bool Touches(UIElement element)
    {
        Vector2 at = element.Rect.ToLocal(point);
        Rectangle area = element.Rect.Area;
        if (area.Contains(at)) return true;
        if (isFinger) TouchNear(element, area, at);
        return false;
    }

    /// <summary>Fingers are broad: they also mean a small control that they just miss, and the nearer one of two.</summary>
    private void TouchNear(UIElement element, in Rectangle area, Vector2 at)
    {
        Vector2 reach = Vector2.Max(Vector2.Zero, (element.FingerSize - area.Size) * 0.5f);
        Vector2 miss = Vector2.Max(Vector2.Zero, Vector2.Abs(at - area.Centre) - area.Size * 0.5f);
        if (miss.X > reach.X || miss.Y > reach.Y || miss.LengthSquared() >= _nearDistance) return;
        _nearDistance = miss.LengthSquared();
        _near = element;
    }

    /// <summary>A press here means this very thing, and not the ground of something larger that holds the near one.</summary>
    private readonly bool HasOwnUse(UIElement hit)
    {
        for (UIElement? at = hit; at is not null && !_near!.IsWithin(at); at = at.Parent as UIElement)
        {
            if (at.Hears(PointerEventKind.Clicked) || at.Hears(PointerEventKind.Pressed)) return true;
        }

        return false;
    }
}
