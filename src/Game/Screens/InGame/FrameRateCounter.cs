/*
 * Averages the frame rate over at least half a second and writes it into its own label, which
 * starts hidden.
 */
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

/// <summary>How many pictures a second the player sees.</summary>
internal sealed class FrameRateCounter : Label
{
    private const float Interval = 0.5f;

    private int _frames;
    private float _seconds;

    public FrameRateCounter()
        : base("", TextStyles.Note with { HasEvenFigures = true, Wraps = false, ShadowDrop = 3f, Shadow = Palette.Ink9 }) => IsActiveItself = false;

    /// <param name="seconds">The length of this frame.</param>
    public void Count(float seconds)
    {
        _frames++;
        _seconds += seconds;
        // 30 frames in 0.5 seconds give 60.
        if (_seconds < Interval) return;
        // " FPS" takes four characters, which leaves twelve for the number, enough for any int.
        Span<char> text = stackalloc char[16];
        ((int)MathF.Round(_frames / _seconds)).TryFormat(text, out int length);
        " FPS".CopyTo(text[length..]);
        Write(text[..(length + 4)]);
        (_frames, _seconds) = (0, 0f);
    }
}
