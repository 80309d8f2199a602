/*
 * Paints a shallow arc of dots between two arrows, and fades the whole hint out once Leave is
 * called.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>Dots along an arc that say where to drag. They go with the first touch.</summary>
public sealed class TurnHint : Graphic
{
    private const int Dots = 28;
    private const float DotSize = 14f;
    private const float ArrowSize = 84f;
    private const float FadeSeconds = 0.3f;

    private static readonly Icon? Left = Icons.Find("Previous");
    private static readonly Icon? Right = Icons.Find("Next");

    private bool _isGone;

    public TurnHint()
        : base("turn hint") => Place = Place.Bottom(150f, 1088f, 236f);

    public void Leave()
    {
        if (_isGone) return;
        // Nothing here resets this, so further touches neither restart the fade nor bring the hint
        // back.
        _isGone = true;
        World?.Tweens.Run(Alpha, 0f, FadeSeconds, alpha => Alpha = alpha).InRealTime();
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        var dot = new ShapeStyle { Fill = Colour.White.WithAlpha(0.75f), Corners = new System.Numerics.Vector4(DotSize * 0.5f) };
        for (int i = 0; i < Dots; i++)
        {
            // Takes the middle of each of the 28 steps, from -1 to 1: the first dot is at about
            // -0.96, the last at about 0.96.
            float place = (i + 0.5f) / Dots * 2f - 1f;
            // The factor 0.92 keeps the root above zero even at the ends. In the middle the rise
            // is almost 0; at 0.96 the root is about 0.38, so the dot lies some 68 higher.
            float x = area.Centre.X + place * (area.Width * 0.5f - 70f), y = area.Y + 40f + 110f * (1f - MathF.Sqrt(1f - place * place * 0.92f));
            painter.Shape(new Rectangle(x - DotSize * 0.5f, y, DotSize, DotSize), dot);
        }

        if (Left is not null) painter.Icon(Left, new Rectangle(area.X, area.Top - ArrowSize, ArrowSize, ArrowSize), Colour.White);
        if (Right is not null) painter.Icon(Right, new Rectangle(area.Right - ArrowSize, area.Top - ArrowSize, ArrowSize, ArrowSize), Colour.White);
    }
}
