/*
 * Adds one outline item per part that isn't empty, in the order of the parts, after mapping its
 * bounds from the icon's area to the target. Each axis has its own scale: 32 units across 64 wide
 * give 2, so a part 8 units in starts at 16.
 */
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Paints the parts of an icon over each other.</summary>
internal static class IconPainter
{
    public static void Paint(PaintList list, Icon icon, in Rectangle area, in PaintFrame frame, Vector4 clip, Colour tint, float greyness = 0f)
    {
        Vector2 scale = area.Size / icon.Area.Size;
        foreach (ref readonly IconPart part in icon.Parts.AsSpan())
        {
            if (part.Outline.IsEmpty) continue;
            Rectangle bounds = part.Outline.Bounds;
            var place = new Rectangle(area.X + (bounds.X - icon.Area.X) * scale.X, area.Y + (bounds.Y - icon.Area.Y) * scale.Y, bounds.Width * scale.X, bounds.Height * scale.Y);
            ref PaintItem item = ref list.Add(PaintKind.Outline, place, frame, clip);
            item.SetOutline(part.Outline);
            // A part's own colour takes greyness and only the tint's opacity; without one, the
            // tint is used whole and ungreyed.
            item.UpperLeft = item.UpperRight = part.Top is { } top ? top.Fade(greyness).Pack(tint.A) : tint.Pack();
            item.LowerLeft = item.LowerRight = part.Bottom is { } bottom ? bottom.Fade(greyness).Pack(tint.A) : tint.Pack();
        }
    }
}
