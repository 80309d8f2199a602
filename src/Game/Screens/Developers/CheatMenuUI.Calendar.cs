/*
 * Lets a developer move the game to another date or force the next season, and brings shop and
 * scenery into line. A typed date goes through SimulateDate, which checks it, overrides the game's
 * clock and then has events and season worked out anew. ForceNextSeason leaves the clock alone and
 * stores a forced season in GameData. Both ways end in Celebrate, which must come after the
 * change.
 */
using System.Globalization;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.League;
using Korvalo.Game.Scenery.Seasons;
using Korvalo.Game.Screens.Shop;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Developers;

/// <content>Other days and seasons.</content>
public sealed partial class CheatMenuUI
{
    private const int Parts = 3;

    /// <summary>The game knows nothing of the time before.</summary>
    private static readonly DateTime FirstDay = new(2025, 7, 7, 0, 0, 0, DateTimeKind.Utc);

    private static readonly Colour Good = new(0f, 1f, 0f);
    private static readonly Colour Bad = new(1f, 0f, 0f);

    private readonly TextField dateInput = new() { Hint = "DD-MM-YYYY", Place = Place.TopLeft(0f, 0f, 420f, 84f) };
    private readonly Label simulateDateText = new("", TextStyles.Body with { Wraps = false }) { Place = Place.TopLeft(450f, 20f) };

    /// <summary>The season after this one; after the last one, none.</summary>
    private static void ForceNextSeason()
    {
        if (GameData.Instance is not { } data) return;
        // Seasons are stepped through by their numbers. Where the next number has no name the
        // round begins again at None, so gaps between the numbers would cut it short.
        GlobalSettings.SeasonalEvent next = data.ForcedSeasonalEvent.Event + 1;
        if (!Enum.IsDefined(next)) next = GlobalSettings.SeasonalEvent.None;
        // None, or a season without data, may yield null; an empty entry then takes its place, so
        // that the Event read above is there at the next press.
        data.ForcedSeasonalEvent = GlobalSettings.GetSeasonalEventDataByEvent(next) ?? new();
        Celebrate(next);
    }

    /// <summary>Shop and scenery follow the season.</summary>
    private static void Celebrate(GlobalSettings.SeasonalEvent season)
    {
        ShopController.Instance?.Init();
        foreach (InstantiateDuringEvent decoration in GameWorld.Current.Scenes.GetAll<InstantiateDuringEvent>()) decoration.SetBySeason(season);
        foreach (SetMaterialDuringEvent decoration in GameWorld.Current.Scenes.GetAll<SetMaterialDuringEvent>()) decoration.SetBySeason(season);
        foreach (DEPRECATED_ActivateDuringEvent decoration in GameWorld.Current.Scenes.GetAll<DEPRECATED_ActivateDuringEvent>()) decoration.SetBySeason(season);
    }

    /// <summary>
    /// Runs when editing of the date field ends. The checks come first, and a refused date leaves
    /// clock, league and events as they were.
    /// </summary>
    private void SimulateDate(string input)
    {
        string[] parts = input.Split('-');
        // Text without a dash, such as "12", only turns the label red and keeps its words; the
        // checks below also say what is wrong.
        if (parts.Length < 2)
        {
            simulateDateText.Colour = Bad;
            return;
        }

        DateTime now = DateTime.UtcNow;
        // Day and month may have one digit or two: "5-3-2026" and "05-03-2026" are the same day,
        // while "5-13-2026" fails for want of a thirteenth month.
        if (parts.Length < Parts || !DateTime.TryParseExact(input, ["d-M-yyyy", "dd-MM-yyyy"], CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime day))
        {
            D.LogError($"\"{input}\" is no date.");
            Tell("Bad Input: DD-MM-YYYY", Bad);
            return;
        }

        // The first day itself is allowed: 7-7-2025 passes and 6-7-2025 doesn't.
        if (day < FirstDay)
        {
            Tell("This is too far in the past >:(", Bad);
            return;
        }

        // Only the date jumps; the time of day stays that of the real clock. Built part by part,
        // because the parsed day isn't marked as UTC.
        DateTimeProvider.OverrideCurrentTime(new DateTime(day.Year, day.Month, day.Day, now.Hour, now.Minute, now.Second, DateTimeKind.Utc));
        // The league is reset when the month differs from the real one: on 15 May, the 20th of May
        // keeps it and the 1st of June resets it.
        if ((day.Year, day.Month) != (now.Year, now.Month)) LeagueController.Instance?.ResetLeague();
        EventDataManager.Instance?.CheatNewEvent(addDays: false);
        GlobalSettings.SeasonalEvent season = GlobalSettings.CurrentSeasonalEvent();
        Celebrate(season);
        Tell($"event: {season}", Good);
        // The date field isn't one of the buttons that refresh the menu after a press, so the
        // season shown there must be renewed here.
        Refresh();
    }

    private void Tell(string text, Colour colour) => (simulateDateText.Text, simulateDateText.Colour) = (text, colour);
}
