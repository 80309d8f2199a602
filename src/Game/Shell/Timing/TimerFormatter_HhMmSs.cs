namespace Korvalo.Game.Shell.Timing;

/// <summary>As "05h 03m 09s", in hours however many there are.</summary>
public sealed class TimerFormatter_HhMmSs : ITimerFormatter
{
    public string Format(TimeSpan time) => $"{(int)time.TotalHours:d2}h {time.Minutes:d2}m {time.Seconds:d2}s";
}
