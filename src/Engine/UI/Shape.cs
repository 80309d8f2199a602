namespace Korvalo.Engine.UI;

/// <summary>A panel, plate, slab or any other rectangle with a look. It keeps the pointer from what lies beneath.</summary>
public class Shape : Graphic
{
    public Shape(string name = "")
        : base(name) => IsTouchTarget = true;

    public Shape(in ShapeStyle style)
        : this() => Style = style;

    public ShapeStyle Style { get; set; } = new();

    protected internal override void Paint(Painter painter) => painter.Shape(Rect.Area, Surfaces.Tint(Style, Colour));
}
