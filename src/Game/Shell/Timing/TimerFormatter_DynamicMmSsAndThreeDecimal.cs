namespace Korvalo.Game.Shell.Timing;

/// <summary>As "1:15.432", with two digits for the minutes above ten of them.</summary>
public sealed class TimerFormatter_DynamicMmSsAndThreeDecimal : ITimerFormatter
{
    public string Format(TimeSpan time) => time.ToString(time.TotalMinutes > 10d ? @"mm\:ss\.fff" : @"m\:ss\.fff");

    /// <summary>Writes the time of a run to the nearest thousandth.</summary>
    public string Format(float seconds) => Format(TimeSpan.FromMilliseconds(Math.Round(seconds * 1000d, MidpointRounding.AwayFromZero)));
}
