namespace Korvalo.Game.Shell.Timing;

/// <summary>As "1:15.432", with two digits for the minutes above ten of them.</summary>
public sealed class TimerFormatter_DynamicMmSsAndThreeDecimal : ITimerFormatter
{
    public string Format(TimeSpan time) => time.ToString(GetFormat(time));

    /// <summary>Writes the time of a run to the nearest thousandth.</summary>
    public string Format(float seconds) => Format(TimeSpan.FromMilliseconds(Math.Round(seconds * 1000d, MidpointRounding.AwayFromZero)));

    /// <summary>Writes a clock that runs, which takes no memory. What is less than a thousandth hasn't passed yet.</summary>
    /// <returns>The number of characters.</returns>
    public static int Write(Span<char> text, float seconds)
    {
        var time = TimeSpan.FromMilliseconds((int)(seconds * 1000f));
        time.TryFormat(text, out int length, GetFormat(time));
        return length;
    }

    private static string GetFormat(TimeSpan time) => time.TotalMinutes > 10d ? @"mm\:ss\.fff" : @"m\:ss\.fff";
}
