namespace Korvalo.Game.Shell.Timing;

/// <summary>In the two largest parts that count: "03m 09s", "05h 03m" or "2d 05h".</summary>
public sealed class TimerFormatter_DynamicDdHhMmSs : ITimerFormatter
{
    public string Format(TimeSpan time)
    {
        if (time.TotalMinutes < 60d) return $"{time.Minutes:d2}m {time.Seconds:d2}s";
        return time.TotalHours < 24d ? $"{time.Hours:d2}h {time.Minutes:d2}m" : $"{(int)time.TotalDays:d1}d {time.Hours:d2}h";
    }
}
