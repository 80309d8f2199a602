using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Data;

/// <summary>What holds for the whole game, and the calendar of its seasons.</summary>
public static class GlobalSettings
{
    public const float DEFAULT_GRAVITY_Y = -9.81f;
    public const float DEFAULT_GAMESPEED = 1f;

    /// <summary>In these years, seasons follow the <see cref="SeasonCalendar"/> where the list has none.</summary>
    private const int FirstReckonedYear = 2027, LastReckonedYear = 2099;

    /// <summary>Where seasons overlap, the earlier one in this list is on.</summary>
    private static readonly SeasonalEventData[] SeasonalEvents =
    [
        new(SeasonalEvent.Christmas, Day(2026, 12, 11), Day(2026, 12, 31)),
        new(SeasonalEvent.LNY, Day(2026, 2, 13), Day(2026, 2, 27)),
        new(SeasonalEvent.Easter, Day(2026, 4, 3), Day(2026, 4, 17)),
        new(SeasonalEvent.Halloween, Day(2026, 10, 16), Day(2026, 11, 1)),
        new(SeasonalEvent.ValentinesDay, Day(2027, 2, 12), Day(2027, 2, 26)),
        new(SeasonalEvent.HarvestFestival, Day(2026, 10, 2), Day(2026, 10, 16)),
        new(SeasonalEvent.FriendWeek, Day(2026, 7, 17), Day(2026, 7, 31)),
        new(SeasonalEvent.DOTD, Day(2026, 11, 1), Day(2026, 11, 15)),
        new(SeasonalEvent.NewYear, Day(2027, 1, 1), Day(2027, 1, 15)),
        new(SeasonalEvent.StPatrick, Day(2026, 3, 13), Day(2026, 3, 27)),
        new(SeasonalEvent.CincoDeMayo, Day(2026, 4, 24), Day(2026, 5, 8)),
        new(SeasonalEvent.SummerKickoff, Day(2026, 6, 5), Day(2026, 6, 19)),
        new(SeasonalEvent.KorvaloBirthday, Day(2026, 7, 3), Day(2026, 7, 17)),
    ];

    /// <summary>Whether the game is made for keys or for fingers. Keys are shown on buttons, and work, only on a PC.</summary>
    public static Platform UsedPlatform { get; } = Helpers.IsMobile ? Platform.Mobile : Platform.PC;

    /// <summary>The game's page in the store. Empty where it is in none; nothing should offer to open it then.</summary>
    public static string StorePage { get; } = "";

    /// <summary>Where players write to who need help. Whoever publishes a build sets this and the pages below; what is empty isn't offered.</summary>
    public static string SupportAddress { get; internal set; } = "";

    public static string FacebookPage { get; internal set; } = "";

    public static string InstagramPage { get; internal set; } = "";

    public static string DiscordPage { get; internal set; } = "";

    public static SeasonalEvent CurrentSeasonalEvent() => GameData.Instance is null ? SeasonalEvent.None : GetCurrentSeasonalEventData().Event;

    /// <summary>The season that is on, or that developers want to see; a record without an event where there is none.</summary>
    public static SeasonalEventData GetCurrentSeasonalEventData() =>
        GameData.Instance is { ForcedSeasonalEvent: { Event: not SeasonalEvent.None } forced } ? forced : FindSeason(DateTimeProvider.GetCurrentTime());

    public static SeasonalEventData? GetSeasonalEventDataByEvent(SeasonalEvent seasonalEvent) => Array.Find(SeasonalEvents, season => season.Event == seasonalEvent);

    /// <summary>How long the present season still lasts, whatever date the game's clock shows; the smallest span there is where there is none.</summary>
    public static TimeSpan GetRemainingSeasonalEventDuration()
    {
        SeasonalEventData current = GetCurrentSeasonalEventData();
        return current.Event == SeasonalEvent.None ? TimeSpan.MinValue : current.EndTime - DateTime.UtcNow;
    }

    internal static SeasonalEventData FindSeason(DateTime now)
    {
        SeasonalEventData? season = Array.Find(SeasonalEvents, IsOn);
        if (season is null && now.Year is >= FirstReckonedYear and <= LastReckonedYear) season = Array.Find(SeasonCalendar.GetSeasons(now.Year), IsOn);
        return season ?? new SeasonalEventData();

        bool IsOn(SeasonalEventData season) => season.StartTime <= now && now <= season.EndTime;
    }

    private static DateTime Day(int year, int month, int day) => new(year, month, day, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>What the game is made for.</summary>
    public enum Platform
    {
        Mobile = 0,
        PC = 1,
    }

    /// <summary>The seasons that the game celebrates. Content holds the numbers.</summary>
    public enum SeasonalEvent
    {
        None = 0,
        Christmas = 1,
        Easter = 2,
        Halloween = 3,
        LNY = 4,
        ValentinesDay = 5,
        FriendWeek = 6,
        HarvestFestival = 7,
        DOTD = 8,
        NewYear = 9,
        StPatrick = 10,
        CincoDeMayo = 11,
        SummerKickoff = 12,
        KorvaloBirthday = 13,
    }

    /// <summary>When a season is on, both ends included.</summary>
    public sealed record SeasonalEventData(SeasonalEvent Event = SeasonalEvent.None, DateTime StartTime = default, DateTime EndTime = default);
}
