namespace Korvalo.Game.Shell.Timing;

/// <summary>As "3:09", in minutes however many there are.</summary>
public sealed class TimerFormatter_MSs : ITimerFormatter
{
    public string Format(TimeSpan time) => $"{(int)time.TotalMinutes:d1}:{time.Seconds:d2}";
}
