using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>A ground that reaches up to the top of its page. Beside a notch above the page it goes on, with its edges in line.</summary>
internal sealed class SlabShape(in ShapeStyle style) : Shape(style)
{
    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        if (Canvas is { TopInset: > 0f })
        {
            // It leans about its middle, which is higher now.
            float shift = MathF.Tan(float.DegreesToRadians(Style.Lean)) * LayoutBox.ReachAbove * 0.5f;
            area = area with { X = area.X + shift, Height = area.Height + LayoutBox.ReachAbove };
        }

        painter.Shape(area, Surfaces.Tint(Style, Colour));
    }
}
