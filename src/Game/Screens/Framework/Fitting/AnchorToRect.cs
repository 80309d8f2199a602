/*
 * Insets an element from its parent's edges so that it clears up to four other elements. On
 * enabling it listens for size changes of itself and of those anchors; each change schedules
 * SetAnchors for the next frame, which turns four margins into offsets. Set the anchors before
 * enabling and keep them until disabling, because both walk the same fields to add and remove the
 * handler.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Framework.Fitting;

/// <summary>On an element that fills its parent: keeps its edges clear of other elements, wherever those belong.</summary>
public sealed class AnchorToRect : Component
{
    public RectTransform? leftAnchor;

    /// <summary>How much of the way past that element the edge goes, from 0 to 1.</summary>
    public float leftAnchorPercent = 1f;

    public RectTransform? rightAnchor;

    /// <inheritdoc cref="leftAnchorPercent"/>
    public float rightAnchorPercent = 1f;

    public RectTransform? topAnchor;

    /// <inheritdoc cref="leftAnchorPercent"/>
    public float topAnchorPercent = 1f;

    public RectTransform? bottomAnchor;

    /// <inheritdoc cref="leftAnchorPercent"/>
    public float bottomAnchorPercent = 1f;

    private UIElement Element => (UIElement)Object;

    public void SetAnchors()
    {
        if (Element.Parent is not UIElement { Rect: var parent }) return;
        // Margins count inward, while the second offset counts outward from the top right corner,
        // hence the minus sign.
        Element.Rect.SetOffsets(
            new Vector2(GetLeftMarginFromAnchor(leftAnchor, parent), GetBottomMarginFromAnchor(bottomAnchor, parent)),
            -new Vector2(GetRightMarginFromAnchor(rightAnchor, parent), GetTopMarginFromAnchor(topAnchor, parent)));
    }

    /// <summary>Fits it anew in the next frame, when all around it has its size.</summary>
    public void OnRectChanged() => CoroutineRunner.WaitOneFrame(() =>
    {
        // The element may have been destroyed during the frame of waiting.
        if (!IsDestroyed) SetAnchors();
    });

    /// <summary>
    /// With the parent's left edge at 0, an anchor reaching to 120 and a part of 0.5, the margin is
    /// 60. An anchor that ends left of the parent gives 0, so the element never grows past that
    /// edge.
    /// </summary>
    public float GetLeftMarginFromAnchor(RectTransform? anchor, RectTransform parent) =>
        anchor is null ? 0f : MathF.Max(0f, leftAnchorPercent * (anchor.TransformBoundsTo(parent).Max.X - parent.Area.X));

    public float GetRightMarginFromAnchor(RectTransform? anchor, RectTransform parent) =>
        anchor is null ? 0f : MathF.Max(0f, rightAnchorPercent * (parent.Area.Right - anchor.TransformBoundsTo(parent).Min.X));

    public float GetTopMarginFromAnchor(RectTransform? anchor, RectTransform parent) =>
        anchor is null ? 0f : MathF.Max(0f, topAnchorPercent * (parent.Area.Top - anchor.TransformBoundsTo(parent).Min.Y));

    public float GetBottomMarginFromAnchor(RectTransform? anchor, RectTransform parent) =>
        anchor is null ? 0f : MathF.Max(0f, bottomAnchorPercent * (anchor.TransformBoundsTo(parent).Max.Y - parent.Area.Y));

    protected override void OnEnabled()
    {
        Element.SizeChanged += OnRectChanged;
        foreach (UIElement anchor in Anchors()) anchor.SizeChanged += OnRectChanged;
        OnRectChanged();
    }

    protected override void OnDisabled()
    {
        Element.SizeChanged -= OnRectChanged;
        foreach (UIElement anchor in Anchors()) anchor.SizeChanged -= OnRectChanged;
    }

    /// <summary>
    /// An element named for two sides comes twice, so its handler is added twice and removed twice.
    /// </summary>
    private IEnumerable<UIElement> Anchors()
    {
        foreach (RectTransform? anchor in (RectTransform?[])[leftAnchor, rightAnchor, topAnchor, bottomAnchor])
        {
            if (anchor is not null) yield return (UIElement)anchor.Object;
        }
    }
}
