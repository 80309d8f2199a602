/*
 * Lays out a table of labelled samples, each a painting delegate that draws one use of a shape or
 * picture. Open builds the list of name and delegate pairs, then turns each pair into a cell with
 * the painting above its label. Short samples are lambdas in the list, and those that need several
 * steps are the static Paint methods. The picture samples share one texture, which DrawHill
 * computes pixel by pixel before the list is made.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Every surface that interfaces are made of, and what painters can do with shapes and pictures.</summary>
public sealed class ShapesExhibit : Exhibit
{
    /// <summary>
    /// With five columns and gaps of 60 the table is 5 * 280 + 4 * 60 = 1640 wide. Its 15 samples
    /// fill three rows, so a sixteenth would start a fourth.
    /// </summary>
    private const float Cell = 280f;

    /// <summary>
    /// Selects the full picture in shares of its size, so it holds whatever the texture's pixel
    /// size is.
    /// </summary>
    private static readonly Rectangle Whole = new(0f, 0f, 1f, 1f);

    public override string Description => "Panels, plates, edges, shadows, glows, arcs and pictures in shapes.";

    public override void Open(Host host)
    {
        Texture hill = DrawHill();
        (string Name, Action<Painter, Rectangle> Paint)[] samples =
        [
            ("panel", (painter, area) => painter.Shape(area, Surfaces.Panel)),
            ("plate", (painter, area) => painter.Shape(area, Surfaces.Plate)),
            ("corners of their own", (painter, area) => painter.Shape(area, Surfaces.Plain(Palette.Ink7, 0f) with { Corners = new Vector4(0f, 20f, 50f, 90f) })),
            ("edge", (painter, area) => painter.Shape(area, Surfaces.Plain(Palette.Ink7, 24f) with { EdgeWidth = 4f, Edge = Palette.Sun })),
            ("tread", PaintTread),
            ("glow", PaintGlow),
            ("sideways gradient", (painter, area) => painter.Shape(area, new ShapeStyle { Top = Palette.Amber, Bottom = Palette.Sun, IsSideways = true, Corners = new Vector4(90f) })),
            ("stripes", PaintStripes),
            ("arc", (painter, area) => painter.Shape(Square(area), new ShapeStyle { Fill = Colour.Clear, Corners = new Vector4(90f), EdgeWidth = 18f, Edge = Palette.Sun, Sweep = 0.7f })),
            ("cake", (painter, area) => painter.Shape(Square(area), new ShapeStyle { Fill = Palette.Flame, Corners = new Vector4(90f), Sweep = 0.3f })),
            ("picture", (painter, area) => painter.Picture(hill, area, Whole, Colour.White)),
            ("picture in a shape", (painter, area) => painter.Picture(hill, area, Whole, Surfaces.Plate with { Top = Colour.White, Bottom = Colour.White })),
            ("grey picture", (painter, area) => painter.Picture(hill, area, Whole, Colour.White, greyness: 1f)),
            ("part of a turn", (painter, area) => painter.Picture(hill, area, Whole, Colour.White, sweep: 0.8f)),
            ("cut", PaintCut),
        ];

        var table = new UIElement("table")
        {
            Place = Place.Centre(),
            Layout = new GridLayout { CellSize = new Vector2(Cell, 220f), Spacing = new Vector2(60f, 24f), Constraint = GridConstraint.FixedColumnCount, ConstraintCount = 5 },
        };
        foreach ((string name, Action<Painter, Rectangle> paint) in samples)
        {
            // Of the cell's height of 220 the painting takes 150 and the label 34, which leaves 36
            // between them.
            table.Children.Add(new UIElement(name) { Children = { new Painting(paint) { Place = Place.AlongTop(150f) }, new Label(name, TextStyles.Note) { Place = Place.AlongBottom(34f) } } });
        }

        host.World.Scenes.Create("shapes").Add(new Canvas("canvas") { Children = { new Shape(Surfaces.Plain(Palette.Ink5, 0f)) { Place = Place.Fill() }, table } });
    }

    private static void PaintTread(Painter painter, Rectangle area)
    {
        // The face starts 10 further along Y and is 10 less high, so both shapes end at the same
        // edge. In an area 150 high the face takes 140, and a strip of 10 is left to the tread.
        var face = new Rectangle(area.X, area.Y + 10f, area.Width, area.Height - 10f);
        // The tread is painted before the face, which would otherwise be covered by it. Only the
        // tread casts the shadow.
        painter.Shape(area, Surfaces.Plain(ButtonLook.Main.Tread, 24f) with { Shadow = Palette.Shadow.WithAlpha(0.3f), ShadowOffset = new Vector2(0f, -10f), ShadowBlur = 24f });
        painter.Shape(face, new ShapeStyle { Top = ButtonLook.Main.FaceTop, Bottom = ButtonLook.Main.FaceBottom, Corners = new Vector4(24f) });
    }

    private static void PaintGlow(Painter painter, Rectangle area)
    {
        var ring = new ShapeStyle { Fill = Colour.Clear, Corners = new Vector4(30f), Lean = Surfaces.Lean, EdgeWidth = 7f, Edge = Palette.Cream };
        painter.Shape(area, ring with { Shadow = Palette.Cream.WithAlpha(0.6f), ShadowBlur = 34f });
    }

    private static void PaintStripes(Painter painter, Rectangle area)
    {
        Colour[] colours = [Palette.Sun, Palette.Amber, Palette.Flame];
        // Stripes 30 wide start at -57, -15 and 27 from the centre, and the last one ends at 57,
        // so the group is centred. A fourth colour would need another start than -57.
        for (int i = 0; i < colours.Length; i++) painter.Shape(new Rectangle(area.Centre.X - 57f + i * 42f, area.Y, 30f, area.Height), new ShapeStyle { Fill = colours[i], Lean = Surfaces.Lean });
    }

    private static void PaintCut(Painter painter, Rectangle area)
    {
        // The clip stays in force until it is popped, so the two calls must remain a pair. An area
        // 280 wide is cut at 168.
        painter.PushClip(area with { Width = area.Width * 0.6f });
        painter.Shape(area, Surfaces.Plate);
        painter.PopClip();
    }

    /// <summary>
    /// The side is the area's height, centred across its width: an area 280 by 150 gives a square
    /// from 65 to 215. An area narrower than it is high would be overrun on both sides.
    /// </summary>
    private static Rectangle Square(Rectangle area) => new(area.Centre.X - area.Height * 0.5f, area.Y, area.Height, area.Height);

    private static Texture DrawHill()
    {
        const int Width = 128, Height = 72;
        // Four bytes for each pixel, in the order red, green, blue, alpha.
        var pixels = new byte[Width * Height * 4];
        for (int i = 0; i < Width * Height; i++)
        {
            // i / Width is the row and i % Width the column. The hill is 26 rows high at column 0,
            // about 46 near column 31 and about 6 near column 94, so row 0 belongs to it
            // throughout.
            bool isHill = i / Width < 26f + 20f * MathF.Sin(i % Width * 0.05f);
            // The row is a whole number, and the cast to float keeps the second division from
            // rounding the share down to 0. The share runs from 0 to 71/72.
            Colour colour = isHill ? Palette.Flame : Colour.Lerp(Palette.Cream, Palette.Blue, i / Width / (float)Height);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(colour.R * 255f), (byte)(colour.G * 255f), (byte)(colour.B * 255f), 255);
        }

        return new Texture("hill", Width, Height, pixels) { Repeats = false };
    }
}
