using Korvalo.Engine.Storage;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.League;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Modes;

/// <summary>Tells the player of ways to race that have opened since he last saw them all.</summary>
internal static class RaceNews
{
    /// <summary>Where the preferences hold the ways that were open then, a bit for each.</summary>
    private const string SeenKey = "seenRaceWays";

    private static readonly GameType[] Ways = [GameType.FriendlyChallenge, GameType.Event, GameType.League, GameType.Tournament, GameType.Brasshaven, GameType.Ranked];

    /// <summary>There is something new to be seen among the ways to race.</summary>
    public static bool IsAny => (FindOpen() & ~Store.GetInteger(SeenKey)) != 0;

    private static Preferences Store => GameWorld.Current.Preferences;

    /// <summary>The player sees them all now, and needs no message any more.</summary>
    public static void Forget()
    {
        Store.Set(SeenKey, FindOpen());
        if (LeagueController.IsLeagueUnlocked) PlayerPrefsHelper.IsLeagueModeUnlockedShown = true;
        if (TournamentManager.IsTournamentUnlocked) PlayerPrefsHelper.IsTournamentModeUnlockedShown = true;
    }

    /// <returns>Whether this was the time to tell it.</returns>
    public static bool TryToShowLeaguePopUp()
    {
        if (PlayerPrefsHelper.IsLeagueModeUnlockedShown || !LeagueController.IsLeagueUnlocked) return false;
        PlayerPrefsHelper.IsLeagueModeUnlockedShown = true;
        OpenLeaguePopUp();
        return true;
    }

    /// <inheritdoc cref="TryToShowLeaguePopUp"/>
    public static bool TryToShowTournamentPopUp()
    {
        if (PlayerPrefsHelper.IsTournamentModeUnlockedShown || !TournamentManager.IsTournamentUnlocked) return false;
        PlayerPrefsHelper.IsTournamentModeUnlockedShown = true;
        Tell("Tournaments unlocked, try them out?");
        return true;
    }

    public static void OpenLeaguePopUp() => Tell("League mode unlocked, try it out?");

    private static void Tell(string text) =>
        ConfirmableTemplateProvider.YesNo("New Game Mode Unlocked", text, static () => MainMenuUI.Instance?.SetMainMenuToGameModeSelectionScreen());

    private static int FindOpen() => Ways.Where(GameModeSelectionUI.IsOpen).Sum(static way => 1 << (int)way);
}
