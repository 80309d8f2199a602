namespace Korvalo.Game.Shell.Timing;

/// <summary>The clock by which events, seasons and the shop go, in UTC. Developers can let it show another date.</summary>
public static class DateTimeProvider
{
    private const int FirstYear = 2025;

    private static DateTime? _overriddenDate;

    static DateTimeProvider() => GameWorld.Entered += static () => _overriddenDate = null;

    /// <summary>
    /// The machine shows a year from before the game, as it does after its battery has run out. That says nothing about what has begun: it goes on
    /// until the clock is right again.
    /// </summary>
    public static bool IsTimeLost => GetCurrentTime().Year < FirstYear;

    public static DateTime GetCurrentTime()
    {
        DateTime now = DateTime.UtcNow;
        return _overriddenDate is { } date ? new DateTime(date.Year, date.Month, date.Day, now.Hour, now.Minute, now.Second, DateTimeKind.Utc) : now;
    }

    /// <summary>Lets the clock show a date until the end of the run. The time of day goes on.</summary>
    public static void OverrideCurrentTime(DateTime date) => _overriddenDate = date;
}
