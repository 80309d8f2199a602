/*
 * Plays through a league season by reporting match results to the real league controller. Open
 * starts the game by way of MenuExhibit.Begin, sets the standing and the protection, and opens the
 * league page. The steps then report wins and losses, and they build on each other: each starts
 * from the standing and the popups that the steps before it left.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The league of a player who is well on the way through Silver.</summary>
public sealed class LeagueExhibit : Exhibit
{
    public override string Description => "The season's ladder, to be played: races won and lost, new divisions, and shields.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        // This has to come first, for the save and the league controller are taken from their
        // Instance properties right after it.
        MainMenuUI menu = MenuExhibit.Begin(host);
        Rivals.Invite();
        PlayerPrefsHelper.HasSetName = true;
        LocalDataManager save = LocalDataManager.Instance!;
        LeagueController league = LeagueController.Instance!;
        Career.StandInLeague(30);
        // The end lies more than a day ahead, so the protection is still running when the step
        // "saved" reports its loss.
        save.LeagueProtectionEnds = DateTime.UtcNow.AddHours(28.2);
        menu.SetMainMenuState(MainMenuState.League);
        Step("won", () => league.OnMatchCompleted(won: true));
        Step("gold", () =>
        {
            league.OnMatchCompleted(won: true);
            league.OnMatchCompleted(won: true);
        });
        Step("saved", () =>
        {
            league.OnMatchCompleted(won: true);
            league.OnMatchCompleted(won: false);
        });
        Step("lost", () =>
        {
            // Moves the end of the protection into the past before the loss is reported, so this
            // loss counts without it.
            save.LeagueProtectionEnds = DateTime.UtcNow.AddDays(-1);
            league.OnMatchCompleted(won: false);
        });
        Step("fallen", () => PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false));
        Step("shields", () => PopupController.Instance!.EnqueueRequest(CustomContentType.LeagueShieldOffer, null, static content =>
            ((Game.Screens.Races.League.LeagueShieldOfferUI)content).SetData(openedAutomatically: false, static _ => { })));
        Step("legend", () =>
        {
            // Clears the popups that earlier steps left, so that they don't stand before what this
            // win brings.
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            Career.StandInLeague(144);
            league.OnMatchCompleted(won: true);
        });
        Step("new", () =>
        {
            Career.StandInLeague(0);
            league.OnMatchCompleted(won: true);
        });
    }
}
