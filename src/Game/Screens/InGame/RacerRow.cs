/*
 * Lays out one rider of a race in a row, with the winner on a brighter plate and in darker ink.
 * Name and flag are fixed when the row is made; the time starts empty and is written by Show, as
 * often as needed.
 */
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

/// <summary>One of the riders of a race, with flag and time.</summary>
internal sealed class RacerRow : Shape
{
    public const float Height = 120f;

    private static readonly TextStyle NameStyle = TextStyles.Title with { Wraps = false, ReadsMarks = false, LeastSize = 24f };
    private static readonly TextStyle Figures = TextStyles.Head with { HasEvenFigures = true, Wraps = false, Alignment = TextAlignment.Right };

    private readonly Label _time;

    /// <summary>
    /// A missing name leaves its label empty, and the flag's place is kept even without a texture.
    /// </summary>
    public RacerRow(string? name, Texture? flag, bool isWinner)
        : base(isWinner ? Surfaces.Plate : Surfaces.Rise)
    {
        IsTouchTarget = false;
        Engine.Maths.Colour ink = isWinner ? Palette.Ink8 : Palette.Cream;
        _time = new Label("", Figures) { Place = Place.Right(44f, 320f, 70f), Colour = ink };
        Children.Add(
        [
            new Image("flag") { Place = Place.Left(40f, 84f, 56f), Texture = flag, KeepsAspect = true },
            new Label(name ?? "", NameStyle) { Place = Place.Left(150f, 400f, 50f), Colour = ink },
            _time,
        ]);
    }

    public string Time => _time.Text;

    /// <param name="seconds">Shown to the thousandth.</param>
    public void Show(float seconds)
    {
        Span<char> text = stackalloc char[16];
        // Cut to whole milliseconds, not rounded: 61.2345 seconds become 61234 and read 1:01.234.
        // Below ten minutes the minutes have no leading zero.
        var time = TimeSpan.FromMilliseconds((int)(seconds * 1000f));
        time.TryFormat(text, out int length, time.TotalMinutes > 10d ? @"mm\:ss\.fff" : @"m\:ss\.fff");
        _time.Write(text[..length]);
    }
}
