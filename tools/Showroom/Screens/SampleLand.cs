/*
 * Paints a sky over the whole area and lays three hills on it, placed by anchors so that the land
 * keeps its proportions at any size.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Screens;

/// <summary>Stands where the game shows its world: a desert in the evening, in three strokes.</summary>
internal sealed class SampleLand : Shape
{
    public SampleLand()
        : base(new ShapeStyle { Top = Colour.FromHex("#8FB7C4"), Bottom = Colour.FromHex("#F7A36B") })
    {
        Place = Place.Fill();
        Children.Add(Hill("#F08A5C", 0.62f, -0.1f, 0.55f));
        Children.Add(Hill("#E8704A", 0.5f, 0.45f, 1.2f));
        Children.Add(Hill("#EFA766", 0.3f, -0.2f, 1.2f));
    }

    /// <summary>
    /// The numbers are shares of the parent: at a width of 1000, the first hill runs from -100 to
    /// 550. Starting at -0.2 keeps the lower round corners below the edge.
    /// </summary>
    private static Shape Hill(string colour, float height, float left, float right)
    {
        var style = new ShapeStyle { Top = Colour.FromHex(colour), Bottom = Colour.FromHex("#D9603A"), Corners = new(90f), Lean = 6f };
        var hill = new Shape(style) { IsTouchTarget = false };
        hill.Rect.AnchorMin = new(left, -0.2f);
        hill.Rect.AnchorMax = new(right, height);
        return hill;
    }
}
