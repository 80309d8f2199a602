/*
 * Sets up a career with rivals, wins, a name and up to nine ranked matches, then shows it on three
 * pages. The order in Open matters: the menu is begun first, Book writes the matches into the
 * local data, and Hold sends drives online only from the callback of the login. The steps then
 * lead the one menu from the ranked page to the match list and on to the league.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Races.Ranked;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The ranked page of a player who has raced in the league, and his matches there.</summary>
public sealed class RankedExhibit : Exhibit
{
    private const int LevelsHeld = 6;

    public override string Description => "The ten best of the league, the player among them, and his matches.";

    public override void Open(Host host)
    {
        MainMenuUI menu = MenuExhibit.Begin(host);
        Rivals.Invite();
        Career.WinLevels(100);
        PlayerPrefsHelper.HasSetName = true;
        PlayerPrefsHelper.PlayerName = "robin";
        int[] levels = [.. LevelDataManager.Instance!.GetNormalLevelIDs().Take(9)];
        // Of nine levels, those at i = 1, 4 and 7 are lost and six are won, which adds 6 * 30 - 3
        // * 20 = 120 trophies. The oldest match, 279 hours back, is booked first and the latest,
        // 31 hours back, last.
        for (int i = 0; i < levels.Length; i++) Book(levels[i], won: i % 3 != 1, hoursAgo: 31 * (levels.Length - i));
        PlayfabLoginManager.Login(forceLogin: true, () =>
        {
            // The slice throws if fewer than LevelsHeld levels were found.
            foreach (int level in levels[..LevelsHeld]) Hold(level);
        });
        menu.SetMainMenuToGameModeSelectionScreen();
        Step("best", menu.SetMainMenuToRankedState);
        Step("matches", MatchHistoryContentUI.Open);
        Step("league", () =>
        {
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            menu.SetMainMenuToLeagueState();
        });
    }

    /// <summary>
    /// The level picks the rival, so names and flags must keep the same order: level 5 gives 5 % 4
    /// = 1, Pedro with "pt".
    /// </summary>
    private static void Book(int level, bool won, int hoursAgo)
    {
        string[] names = ["Tomoko", "Pedro", "Kickstart Kim", "Aino"], flags = ["jp", "pt", "kr", "fi"];
        int trophies = won ? 30 : -20, who = level % names.Length;
        LocalDataManager.Instance!.Trophies += trophies;
        LeagueManager.SetLeagueWinLoss(won);
        LeagueManager.AddMatchToMatchHistory(new MatchHistoryData
        {
            ID = level, name = names[who], flag = flags[who], won = won, deltaTrophies = trophies, timeStamp = DateTime.Now.AddHours(-hoursAgo),
        });
    }

    /// <summary>Leaves a drive there that is good enough: that of somebody else.</summary>
    private static void Hold(int level) => FirebaseDb.GetRankedDrive("Rookie", level, 0, drive => FirebaseDb.SendRankedDrive(drive, "Rookie", level, 0, callback: null), errorCallback: null);
}
