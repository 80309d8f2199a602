namespace Korvalo.Game.Shell.Timing;

/// <summary>Knows when Easter is, from 2025 to 2099.</summary>
public static class EasterWeekProvider
{
    private const int FirstYear = 2025;
    private const int LastYear = 2099;

    /// <summary>Whether today lies in the eight days that end with that year's Easter Sunday, by the calendar of this device.</summary>
    public static bool IsEasterWeek(int year) => IsEasterWeek(year, DateTime.Today);

    internal static bool IsEasterWeek(int year, DateTime today)
    {
        if (year is < FirstYear or > LastYear) return false;
        DateTime sunday = GetEasterSunday(year);
        return today.Date >= sunday.AddDays(-7) && today.Date <= sunday;
    }

    /// <summary>The first Sunday after the full moon that follows the beginning of spring, as the calendar reckons both.</summary>
    internal static DateTime GetEasterSunday(int year)
    {
        int century = year / 100;
        int moonCorrection = (century - (century - 17) / 25) / 3;
        int moon = (19 * (year % 19) + century - century / 4 - moonCorrection + 15) % 30;
        moon -= moon / 28 * (1 - moon / 28 * (29 / (moon + 1)) * ((21 - year % 19) / 11));

        int weekday = (year + year / 4 + moon + 2 - century + century / 4) % 7;
        return new DateTime(year, 3, 28).AddDays(moon - weekday);
    }
}
