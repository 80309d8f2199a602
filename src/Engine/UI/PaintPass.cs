/*
 * Walks a layer's tree depth first and lets graphics add to the painter, each element before its
 * children, so that parents' items come first in the list. Opacity is multiplied down the tree,
 * starting with that of the layer's ancestors, while place and stillness are set anew for each
 * graphic.
 */
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.UI;

/// <summary>Lets an element and all below it paint, each with its place, opacity and cut.</summary>
internal static class PaintPass
{
    /// <summary>What is fainter than this can't be seen.</summary>
    private const float Invisible = 0.5f / 255f;

    public static void Run(UIElement layer, Painter painter)
    {
        float alpha = 1f;
        for (var above = layer.Parent as UIElement; above is not null; above = above.Parent as UIElement) alpha *= above.Alpha;
        Paint(layer, painter, alpha);
    }

    private static void Paint(UIElement element, Painter painter, float alpha)
    {
        alpha *= element.Alpha;
        if (!element.IsActive || alpha < Invisible) return;
        if (element is Graphic { IsPainted: true } graphic) PaintSelf(graphic, painter, alpha);

        if (element.ClipsChildren)
        {
            // PushClip turns the area into pixels with ToScreen, which still holds another
            // element's place if this one didn't paint itself.
            painter.ToScreen = element.Rect.LocalToWorld;
            painter.PushClip(element.ClipArea);
        }

        for (int i = 0; i < element.Children.Count; i++)
        {
            if (element.Children[i] is UIElement { HasLayer: false } child) Paint(child, painter, alpha);
        }

        if (element.ClipsChildren) painter.PopClip();
    }

    private static void PaintSelf(Graphic graphic, Painter painter, float alpha)
    {
        painter.ToScreen = graphic.Rect.LocalToWorld;
        // Must be compared before PaintedAt is overwritten below; a graphic with no place recorded
        // yet counts as still, so its edges snap at once.
        painter.IsStill = graphic.PaintedAt == painter.ToScreen || graphic.PaintedAt == default;
        painter.Alpha = alpha;
        graphic.PaintedAt = painter.ToScreen;
        try
        {
            graphic.Paint(painter);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, graphic, "It can't be painted and stays away.");
            graphic.IsPainted = false;
        }
    }
}
