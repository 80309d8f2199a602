using Korvalo.Engine.UI;

namespace Korvalo.Showroom;

/// <summary>An element that fills the screen and paints whatever it is told, in units of the canvas from the lower left corner.</summary>
internal sealed class Painting : Graphic
{
    private readonly Action<Painter> _paint;

    public Painting(string name, Action<Painter> paint)
        : base(name)
    {
        _paint = paint;
        Place = Place.Fill();
        Rect.Pivot = System.Numerics.Vector2.Zero;
    }

    protected override void Paint(Painter painter) => _paint(painter);
}
