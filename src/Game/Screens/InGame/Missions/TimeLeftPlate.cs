/*
 * Draws the remaining time as a figure over a plate whose filled part shrinks from right to left.
 * Show turns the seconds into a part from 0 to 1 and into tenths, and Paint uses the part alone.
 * At part 0 the whole plate changes to the style for a time that is over.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame.Missions;

/// <summary>A time that runs out, on a plate that empties with it.</summary>
internal sealed class TimeLeftPlate : Graphic
{
    /// <summary>
    /// Has to stand before the two styles below, which copy it: static fields are set in the order
    /// of the text.
    /// </summary>
    private static readonly ShapeStyle Full = Surfaces.Plate with { Shadow = Colour.Clear };
    private static readonly ShapeStyle Empty = Full with { Fill = Colour.FromHex("#C9B48C") };
    private static readonly ShapeStyle Over = Full with { Fill = Palette.Flame };

    private readonly IconImage _icon = new("Stopwatch", 42f) { Place = Place.Left(20f) };
    private readonly Label _text = new("", TextStyles.Title with { Weight = 900, HasEvenFigures = true, Wraps = false }) { Place = Place.Fill(left: 74f) };
    private float _part = 1f;
    private int _shownTenths = -1;

    public TimeLeftPlate()
        : base("time left")
    {
        Children.Add([_icon, _text]);
        SetColour(Palette.Ink8);
    }

    public string Text => _text.Text;

    private bool IsOver => _part <= 0f;

    /// <param name="whole">The seconds that there were at first.</param>
    public void Show(float seconds, float whole)
    {
        bool wasOver = IsOver;
        // Without a whole time the plate counts as over, and nothing is divided by 0.
        _part = whole > 0f ? Numbers.Clamp01(seconds / whole) : 0f;
        if (wasOver != IsOver) SetColour(IsOver ? Colour.White : Palette.Ink8);
        // With 0.04 seconds left the text already says 0.0, but the plate isn't over yet.
        int tenths = (int)MathF.Round(MathF.Max(0f, seconds) * 10f);
        if (tenths == _shownTenths) return;
        _shownTenths = tenths;
        Span<char> text = stackalloc char[16];
        text.TryWrite($"{tenths / 10}.{tenths % 10}", out int length);
        _text.Write(text[..length]);
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        painter.Shape(area, IsOver ? Over : Empty);
        if (IsOver) return;
        // The clip begins one height further left, so only its right edge cuts. With a width of
        // 196 and half the time left it ends 98 from the left.
        painter.PushClip(area with { X = area.X - area.Height, Width = area.Height + area.Width * _part });
        painter.Shape(area, Full);
        painter.PopClip();
    }

    private void SetColour(Colour colour) => _icon.Colour = _text.Colour = colour;
}
