namespace Korvalo.Game.Shell.Timing;

/// <summary>As "1:15.4", with two digits for the minutes above ten of them.</summary>
public sealed class TimerFormatter_DynamicMmSsAndOneDecimal : ITimerFormatter
{
    public string Format(TimeSpan time) => time.ToString(time.TotalMinutes > 10d ? @"mm\:ss\.f" : @"m\:ss\.f");
}
