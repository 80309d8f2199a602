/*
 * Lays out labels on one canvas to compare text styles side by side. Open registers a named
 * gradient, builds the canvas, lets four methods each add their own group at fixed places, and
 * puts the full canvas into a new scene. The groups share no state but the canvas, so one can
 * change without the others as long as its place stays free.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What texts can look like: sizes, weights, marks, lines that break, shrink or are cut, lettering.</summary>
public sealed class TextsExhibit : Exhibit
{
    /// <summary>
    /// The gradient mark looks up its colours by name, so the name must equal the one that Open
    /// registers.
    /// </summary>
    private const string Marked =
        "<b>Bold</b> <size=60%>small</size> <color=#FFC933>sun <sprite name=Coin></color> <alpha=#88>faint</alpha> <uppercase>upper</uppercase> "
        + "a<voffset=.3em><size=60%>2</size></voffset> <gradient=\"exhibit\">gold</gradient> <sprite name=Star color=#FF6C9C> <unknown>";

    /// <summary>
    /// One sentence for the four boxes of AddRooms, so what differs between them comes from style
    /// and room.
    /// </summary>
    private const string Sentence = "Lean back before the gap, then forward to land on both wheels.";

    public override string Description => "Texts in all sizes and weights, with marks, lettering, and lines that break, shrink or are cut.";

    public override void Open(Host host)
    {
        // Comes before the labels are made, since the marked text refers to it by name.
        TextGradients.Add("exhibit", new TextGradient(Colour.White, Palette.Amber));
        var canvas = new Canvas("canvas") { Children = { new Shape(Surfaces.Plain(Palette.Ink5, 0f)) { Place = Place.Fill() } } };
        AddSizes(canvas);
        AddWeights(canvas);
        AddLettering(canvas);
        AddRooms(canvas);
        host.World.Scenes.Create("texts").Add(canvas);
    }

    private static void AddSizes(Canvas canvas)
    {
        var column = new UIElement("sizes") { Place = Place.TopLeft(80f, 30f), Layout = new ColumnLayout(6f) { Alignment = Spot.TopLeft } };
        column.Children.Add(
        [
            new Label("Hero 148", TextStyles.Hero),
            new Label("Big 0:36.842", TextStyles.Big),
            new Label("Head: Buy Snow Owl?", TextStyles.Head),
            new Label("Title: 12 - Red Ridge", TextStyles.Title),
            new Label("Body: You keep both bikes.", TextStyles.Body),
            new Label("Note: Sponsors", TextStyles.Note) { Colour = Palette.Mist },
        ]);
        canvas.Children.Add(column);
    }

    private static void AddWeights(Canvas canvas)
    {
        var column = new UIElement("weights") { Place = Place.TopLeft(1060f, 50f), Layout = new ColumnLayout(4f) { Alignment = Spot.TopLeft } };
        // Six labels from 400 to 900, each with Latin, Cyrillic and Greek letters, so a font that
        // lacks a weight or a script stands out. The with expression makes a changed copy and
        // leaves the shared Title style as it is.
        for (int weight = 400; weight <= 900; weight += 100) column.Children.Add(new Label($"Grüße, Привет, Γειά {weight}", TextStyles.Title with { Weight = weight }));
        // Both lines have eight characters, one with many narrow ones. With even figures the
        // digits of the two times stand under each other.
        column.Children.Add(new Label("1:11.111\n0:08.540", TextStyles.Title with { HasEvenFigures = true }) { Colour = Palette.Green });
        canvas.Children.Add(column);
    }

    private static void AddLettering(Canvas canvas)
    {
        // Shared base of the three letterings, which change size, outline, shadow or gradient in
        // copies of their own. It doesn't wrap, so each word group stays on one line.
        TextStyle shout = TextStyles.Hero with { Lean = Surfaces.Lean, Wraps = false };
        canvas.Children.Add(
        [
            new Label("BACKFLIP <size=54%><voffset=.2em>x</voffset></size>2", shout with { Size = 92f, Shadow = Palette.Ink9.WithAlpha(0.55f), ShadowDrop = 7f }) { Place = Place.TopLeft(90f, 610f) },
            new Label("VS", shout with { Size = 210f, OutlineWidth = 13f, Outline = Palette.Ink8 }) { Place = Place.TopLeft(90f, 730f) },
            new Label("Crash!", shout with { Gradient = new TextGradient(Colour.White, Palette.Sun), Shadow = Palette.Ember, ShadowDrop = 9f }) { Place = Place.TopLeft(460f, 760f) },
        ]);
    }

    private static void AddRooms(Canvas canvas)
    {
        (string Name, TextStyle Style)[] rooms =
        [
            ("breaks", TextStyles.Body),
            ("centred", TextStyles.Body with { Alignment = TextAlignment.Centre }),
            ("cut", TextStyles.Body with { MostLines = 1 }),
            ("shrinks", TextStyles.Body with { LeastSize = 12f }),
        ];
        for (int i = 0; i < rooms.Length; i++)
        {
            // Two columns and two rows: i % 2 picks the column and the whole division i / 2 the
            // row, so i = 3 lands at (1470, 870). The lower row is 60 high and not 150, which
            // leaves too little room and forces the text to be cut or to shrink.
            Place place = Place.TopLeft(1060f + i % 2 * 410f, 700f + i / 2 * 170f, 390f, i < 2 ? 150f : 60f);
            canvas.Children.Add(new Shape(Surfaces.Chip) { Name = rooms[i].Name, Place = place, Children = { new Label(Sentence, rooms[i].Style) { Place = Place.Fill(14f, 6f, 14f, 6f) } } });
        }

        canvas.Children.Add(new Label(Marked, TextStyles.Title with { Size = 34f }) { Place = Place.TopLeft(1060f, 560f, 800f, 110f) });
    }
}
