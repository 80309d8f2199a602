/*
 * Drops seconds without rounding: 2 days 05:03:59 gives "2d 05h 03m".
 */
namespace Korvalo.Game.Shell.Timing;

/// <summary>As "2d 05h 03m".</summary>
public sealed class TimerFormatter_DdHhMm : ITimerFormatter
{
    public string Format(TimeSpan time) => $"{(int)time.TotalDays:d1}d {time.Hours:d2}h {time.Minutes:d2}m";
}
