/*
 * Builds a pause screen from sample values, all of it in the constructor: tint and slab, title,
 * rows of settings, the stopped time and the buttons. Row puts an icon, a name and any controls on
 * one line, while MakeVolume and MakeKeys put together the controls that consist of several
 * elements. The only behaviour wired up here is that each volume slider writes its value into the
 * figure beside it.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Showroom.Screens;

/// <summary>A run that stands still, with the settings that matter then and sample data.</summary>
internal sealed class PauseScreen : UIElement
{
    /// <summary>
    /// The volume figures derive from this style too, so a new size here changes them along with
    /// the names of the rows.
    /// </summary>
    private static readonly TextStyle Setting = new() { Size = 36f, Weight = 700, LineHeight = 1.2f, Spacing = -0.015f, Wraps = false };
    /// <summary>
    /// Kept on one line, as the plate around the time is given a height but no width.
    /// </summary>
    private static readonly TextStyle Clock = new() { Size = 62f, Weight = 900, Spacing = -0.03f, HasEvenFigures = true, Wraps = false };

    private readonly Button _resume = new("Resume") { Size = ButtonSize.RightRailMain, Look = ButtonLook.Main };

    public PauseScreen()
        : base("pause")
    {
        Place = Place.Fill();
        // The tint comes first, so that all else lies over it, and its negative insets carry it
        // beyond the layout box. Slab.Make yields several elements, which are spread into the same
        // list. The spacing of -14 in the rail lets its two buttons overlap by that much.
        Children.Add(
        [
            new Shape(Surfaces.Plain(Palette.Ink9.WithAlpha(0.35f), 0f)) { Place = Place.Fill(-LayoutBox.Reach, 0f, -LayoutBox.Reach) },
            .. Slab.Make(1090f),
            new Label("12 - Red Ridge", TextStyles.Title) { Place = Place.TopLeft(88f, 56f), Colour = Palette.Mist },
            new Label("Pause", TextStyles.Big) { Place = Place.TopLeft(84f, 112f) },
            new UIElement("settings")
            {
                Place = Place.TopLeft(88f, 244f, 930f),
                Layout = new ColumnLayout { FillsAcross = true },
                Children =
                {
                    Row("Music", "Music", MakeVolume(60f)),
                    Row("Sound", "Sound", MakeVolume(85f)),
                    Row("Vibration", "Vibration", new Toggle { IsOn = true }),
                    Row("Quality", "Quality", new Choice("Low", "Medium", "High", "Best") { Index = 2 }),
                    Row("Controls", "Controls", MakeKeys(), new Button("Change") { Size = ButtonSize.Small }),
                },
            },
            new Shape(Surfaces.Plate)
            {
                Place = Place.TopRight(48f, 48f, null, 92f),
                Layout = new RowLayout(14f) { Padding = new Insets(32f, 0f, 40f, 0f) },
                Children = { new IconImage("Stopwatch", 48f) { Colour = Palette.Ink8 }, new Label("0:27.84", Clock) { Colour = Palette.Ink8 } },
            },
            new Button("Levels") { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) },
            new UIElement("rail")
            {
                Place = Place.BottomRight(0f, 0f),
                Layout = new RowLayout(-14f) { Alignment = Spot.BottomRight },
                Children = { new Button("Restart") { Size = ButtonSize.RightRail }, _resume },
            },
        ]);
    }

    /// <summary>What the player most likely wants.</summary>
    public Control Main => _resume;

    /// <summary>
    /// The nameless element in the middle takes up the width that is left over and so pushes the
    /// controls to the far end. Only the height of 120 is asked for, because the column of settings
    /// stretches its rows across. Being a params array, controls can hold one element, as for
    /// music, or two, as for the keys and their button.
    /// </summary>
    private static UIElement Row(string icon, string name, params UIElement[] controls) => new(name)
    {
        BestSize = new Vector2(0f, 120f),
        Layout = new RowLayout(26f),
        Children =
        {
            new IconImage(icon, 56f) { Colour = Palette.Sun },
            new Label(name, Setting),
            new UIElement { Flexible = Vector2.UnitX },
            controls,
        },
    };

    private static UIElement MakeVolume(float percent)
    {
        // The fixed width of 78 and the alignment to the right keep the slider in place when the
        // figure grows from 9 to 100.
        var value = new Label($"{percent}", Setting with { Weight = 800, HasEvenFigures = true, Alignment = TextAlignment.Right })
        {
            Place = Place.Centre(78f),
            Colour = Palette.Cream,
        };
        var slider = new Slider { Place = Place.Centre(440f, 60f), Most = 100f, Value = percent, IsWhole = true };
        // Attached after Value is set, so the first text has to come from percent itself. Both
        // ways print whole numbers, such as 60, since the slider is limited to them.
        slider.Changed = changed => value.Text = $"{changed}";
        return new UIElement { Layout = new RowLayout(26f), Children = { slider, value } };
    }

    private static UIElement MakeKeys()
    {
        var keys = new UIElement("keys") { Layout = new RowLayout(8f) };
        // The names are those of icons. The keys are plain images that take no input.
        foreach (string key in new[] { "KeyUp", "KeyDown", "KeyLeft", "KeyRight", "KeySpace" })
        {
            keys.Children.Add(new IconImage(key, 56f) { Colour = Palette.Cream });
        }

        return keys;
    }
}
