namespace Korvalo.Game.Shell;

/// <summary>As "1:15.432", with two digits for the minutes above ten of them.</summary>
public sealed class TimerFormatter_DynamicMmSsAndThreeDecimal : ITimerFormatter
{
    public string Format(TimeSpan time) => time.ToString(time.TotalMinutes > 10d ? @"mm\:ss\.fff" : @"m\:ss\.fff");
}
