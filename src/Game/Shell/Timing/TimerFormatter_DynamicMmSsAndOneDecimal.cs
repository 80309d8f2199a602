namespace Korvalo.Game.Shell.Timing;

/// <summary>As "1:15.4", with two digits for the minutes above ten of them.</summary>
public sealed class TimerFormatter_DynamicMmSsAndOneDecimal : ITimerFormatter
{
    public string Format(TimeSpan time) => time.ToString(GetForm(time));

    /// <summary>Writes the same without a string, for times that run.</summary>
    /// <returns>How many characters it takes.</returns>
    public int Write(TimeSpan time, Span<char> text) => time.TryFormat(text, out int length, GetForm(time)) ? length : 0;

    private static string GetForm(TimeSpan time) => time.TotalMinutes > 10d ? @"mm\:ss\.f" : @"m\:ss\.f";
}
