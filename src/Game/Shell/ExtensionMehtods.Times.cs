namespace Korvalo.Game.Shell;

public static partial class ExtensionMehtods
{
    /// <summary>The time that is left, as "1d 2h" or "3m 4s".</summary>
    /// <param name="numberOfSignificantParts">How many parts are told where there are days; minutes and seconds are always told together.</param>
    public static string GetTimeRemaingString(this TimeSpan span, int numberOfSignificantParts = 2)
    {
        if (span <= TimeSpan.Zero) return "0m 0s";

        bool hasDays = span.Days > 0;
        bool hasHours = hasDays || span.Hours > 0;
        bool hasSeconds = numberOfSignificantParts > 3 || (numberOfSignificantParts == 3 && !hasDays) || !hasHours;

        string text = "";
        if (hasDays) text += $"{Helpers.FormatTimeValue(span.Days)}d ";
        if (hasHours) text += $"{Helpers.FormatTimeValue(span.Hours)}h ";
        if (numberOfSignificantParts > 2 || !hasDays) text += $"{Helpers.FormatTimeValue(span.Minutes)}m ";
        if (hasSeconds) text += $"{Helpers.FormatTimeValue(span.Seconds)}s ";
        return text[..^1];
    }
}
