/*
 * Works out the start of each season in a year, sorts them by it, and only then shortens those
 * that would run into their successor. A season otherwise lasts its own number of days, so gaps
 * between two are possible.
 */
using System.Globalization;
using Korvalo.Game.Shell.Timing;
using static Korvalo.Game.Data.GlobalSettings;

namespace Korvalo.Game.Data;

/// <summary>When the seasons of a year are. Most begin on a Friday, as weekly events do, and each one ends where the next begins.</summary>
internal static class SeasonCalendar
{
    private const int Fortnight = 14;

    /// <summary>In the order in which they come.</summary>
    public static SeasonalEventData[] GetSeasons(int year)
    {
        DateTime valentine = FindFriday(Day(2, 14));
        // Two seasons with one start would leave the first no time, so the lunar one then moves a
        // week on. In 2026 the lunar year begins on Tuesday, 17 February; both dates fall back to
        // Friday the 13th, and the lunar season starts on the 20th.
        DateTime lunar = FindFriday(new ChineseLunisolarCalendar().ToDateTime(year, 1, 1, 0, 0, 0, 0));
        (SeasonalEvent Event, DateTime Start, int Days)[] seasons =
        [
            (SeasonalEvent.NewYear, Day(1, 1), Fortnight),
            (SeasonalEvent.LNY, lunar == valentine ? lunar.AddDays(7) : lunar, Fortnight),
            (SeasonalEvent.ValentinesDay, valentine, Fortnight),
            (SeasonalEvent.StPatrick, FindFriday(Day(3, 17)), Fortnight),
            (SeasonalEvent.Easter, FindFriday(EasterWeekProvider.GetEasterSunday(year)), Fortnight),
            (SeasonalEvent.CincoDeMayo, FindFriday(Day(4, 30)), Fortnight),
            (SeasonalEvent.SummerKickoff, FindFriday(Day(6, 7)), Fortnight),
            (SeasonalEvent.KorvaloBirthday, FindFriday(Day(7, 7)), Fortnight),
            (SeasonalEvent.FriendWeek, FindFriday(Day(7, 21)), Fortnight),
            (SeasonalEvent.HarvestFestival, FindFriday(Day(10, 7)), Fortnight),
            (SeasonalEvent.Halloween, FindFriday(Day(10, 21)), 17),
            (SeasonalEvent.DOTD, Day(11, 1), Fortnight),
            (SeasonalEvent.Christmas, Day(12, 11), 20),
        ];
        // The cut below looks only at the next place, so the order must be right first: the lunar
        // season is listed before Valentine's but can start after it.
        Array.Sort(seasons, static (a, b) => a.Start.CompareTo(b.Start));
        return
        [
            .. seasons.Select((season, place) =>
            {
                DateTime end = season.Start.AddDays(season.Days);
                // In 2024 Halloween starts on 18 October and would last 17 days, to 4 November,
                // but is cut at 1 November, where the next begins. The last season has no
                // successor and keeps its length.
                bool isCut = place + 1 < seasons.Length && seasons[place + 1].Start < end;
                return new SeasonalEventData(season.Event, season.Start, isCut ? seasons[place + 1].Start : end);
            }),
        ];

        DateTime Day(int month, int day) => new(year, month, day, 0, 0, 0, DateTimeKind.Utc);
    }

    /// <summary>This day, or the last Friday before it.</summary>
    private static DateTime FindFriday(DateTime day) =>
        DateTime.SpecifyKind(day.AddDays(-((day.DayOfWeek - DayOfWeek.Friday + 7) % 7)), DateTimeKind.Utc);
}
