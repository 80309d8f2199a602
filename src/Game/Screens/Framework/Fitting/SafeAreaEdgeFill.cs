/*
 * Cancels the inset of a LayoutBox among its parents on the chosen edges, by giving its own
 * element the opposite offsets. It does so when enabled and again at each SizeChanged of that box.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Fitting;

/// <summary>On a ground that fills a <see cref="LayoutBox"/>: lets it reach out to edges of the screen, so that no notch leaves a gap.</summary>
public sealed class SafeAreaEdgeFill : Component
{
    public bool fillBottom = true;
    public bool fillTop;
    public bool fillLeft;
    public bool fillRight;

    private LayoutBox? _box;

    public void Apply()
    {
        if (_box is null) return;
        var element = (UIElement)Object;
        // Turns the box's offsets into units of the element's parent. The floor keeps a parent
        // scaled to zero from dividing by zero.
        float unit = _box.Rect.Scale.X / MathF.Max(element.Parent!.Transform.Scale.X, 1e-6f);
        Vector2 lowerLeft = element.Rect.LowerLeftOffset, upperRight = element.Rect.UpperRightOffset;
        Vector2 before = _box.Rect.LowerLeftOffset * unit, after = _box.Rect.UpperRightOffset * unit;
        // At equal scales, a box that starts 40 above the bottom gives -40 here. Edges that aren't
        // filled keep their offset.
        element.Rect.SetOffsets(
            new Vector2(fillLeft ? -before.X : lowerLeft.X, fillBottom ? -before.Y : lowerLeft.Y),
            new Vector2(fillRight ? -after.X : upperRight.X, fillTop ? -after.Y : upperRight.Y));
    }

    protected override void OnEnabled()
    {
        _box = Object.GetInParents<LayoutBox>();
        _box?.SizeChanged += Apply;
        Apply();
    }

    protected override void OnDisabled() => _box?.SizeChanged -= Apply;
}
