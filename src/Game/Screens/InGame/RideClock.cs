/*
 * Shows the time of a ride as minutes, seconds and hundredths. Show cuts the seconds to whole
 * hundredths and leaves early if they are unchanged; otherwise Write puts the figures into a small
 * buffer without making a string.
 */
using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The time of the run on its plate, to the hundredth of a second.</summary>
public sealed class RideClock : Shape
{
    public const float Width = 359f;
    public const float Height = 92f;

    private static readonly TextStyle Figures = TextStyles.Head with { Size = 62f, Weight = 900, HasEvenFigures = true, Wraps = false };

    private readonly Label _time = new("", Figures) { Place = Place.Fill(left: 92f), Colour = Palette.Ink8 };
    private int _shown = -1;

    public RideClock()
        : base(Surfaces.Plate)
    {
        IsTouchTarget = false;
        Children.Add([new IconImage("Stopwatch", 48f) { Place = Place.Left(31f), Colour = Palette.Ink8 }, _time]);
    }

    public string Text => _time.Text;

    /// <summary>Writes the time anew only when it differs.</summary>
    public void Show(float seconds)
    {
        // Cut, not rounded, and never below 0, which Write relies on.
        int hundredths = Math.Max(0, (int)(seconds * 100f));
        if (hundredths == _shown) return;
        // 60000 hundredths are ten minutes. The starting value -1 also divides to 0, so a first
        // short time leaves the width alone.
        if (hundredths / 60000 != _shown / 60000) Widen(hundredths >= 60000);
        _shown = hundredths;
        Span<char> text = stackalloc char[16];
        _time.Write(text[..Write(text, hundredths)]);
    }

    /// <summary>
    /// Returns the length written. 83.456 seconds arrive as 8345 and become 1, 23 and 45, thus
    /// 1:23.45.
    /// </summary>
    private static int Write(Span<char> text, int hundredths)
    {
        (hundredths / 6000).TryFormat(text, out int length);
        text[length++] = ':';
        length = WriteTwo(text, length, hundredths / 100 % 60);
        text[length++] = '.';
        return WriteTwo(text, length, hundredths % 100);
    }

    /// <summary>
    /// Takes numbers from 0 to 99 and returns the index after them.
    /// </summary>
    private static int WriteTwo(Span<char> text, int at, int number)
    {
        text[at] = (char)('0' + number / 10);
        text[at + 1] = (char)('0' + number % 10);
        return at + 2;
    }

    /// <summary>From ten minutes on there is a figure more.</summary>
    private void Widen(bool isLong) => Rect.SizeDelta = new Vector2(isLong ? Width + 38f : Width, Height);
}
