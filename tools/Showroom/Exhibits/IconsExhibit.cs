/*
 * Draws a table of all icons on a dark ground, one cell for each, with the icon in three sizes
 * above its name. Open fills the grid from the list of icons, so a new icon there appears without
 * a change here, and MakeCell builds the single cell.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Exhibits;

/// <summary>All icons with their names, as large as on buttons, in texts and in the smallest ones.</summary>
public sealed class IconsExhibit : Exhibit
{
    private const int Columns = 10;

    private static readonly float[] Sizes = [62f, 32f, 24f];
    private static readonly TextStyle NameStyle = new() { Size = 17f, Weight = 600, Alignment = TextAlignment.Centre, Spacing = 0f };

    public override string Description => "All icons in three sizes.";

    public override void Open(Host host)
    {
        // Ten cells of 174.4 and nine gaps of 8 make 1816; with the margins of 52 on both sides
        // that is 1920. Another number of columns needs another cell width.
        var table = new UIElement("table")
        {
            Place = Place.Fill(52f, 24f, 52f, 24f),
            Layout = new GridLayout { CellSize = new Vector2(174.4f, 104f), Spacing = new Vector2(8f), Constraint = GridConstraint.FixedColumnCount, ConstraintCount = Columns },
        };
        foreach (Icon icon in Icons.All) table.Children.Add(MakeCell(icon));
        host.World.Scenes.Create("icons").Add(new Canvas("canvas") { Children = { new Shape(Surfaces.Plain(Palette.Ink7, 0f)) { Place = Place.Fill() }, table } });
    }

    private static Shape MakeCell(Icon icon)
    {
        var row = new UIElement("sizes") { Place = Place.Centre(up: 13f), Layout = new RowLayout(12f) };
        // Dividing by the aspect makes wide icons lower: at size 62, an aspect of 2 gives 31.
        foreach (float size in Sizes) row.Children.Add(new IconImage(icon, size / icon.Aspect));
        return new Shape(Surfaces.Plain(Colour.White.WithAlpha(0.055f), 16f))
        {
            Children = { row, new Label(icon.Name, NameStyle) { Place = Place.AlongBottom(22f, 8f), Colour = Palette.Mist } },
        };
    }
}
