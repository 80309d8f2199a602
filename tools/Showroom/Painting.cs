using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom;

/// <summary>An element that paints its rectangle as it is told.</summary>
internal sealed class Painting(Action<Painter, Rectangle> paint) : Graphic("painting")
{
    protected override void Paint(Painter painter) => paint(painter, Rect.Area);
}
