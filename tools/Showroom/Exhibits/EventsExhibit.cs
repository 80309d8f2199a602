/*
 * Leads the main menu from the choice of modes through the weekly event to its claimed grand
 * prize. Open shows the mode page once before all levels are unlocked, and the first step shows it
 * again afterwards. The local Show writes a standing and opens the event page anew, while "lost"
 * and "won" report one race on top of the standing that the step before them has left, so the
 * order of the steps matters.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The ways to race, and the event of the week in all its states.</summary>
public sealed class EventsExhibit : Exhibit
{
    public override string Description => "The ways to race, locked and open, and the event of the week up to its grand prize.";

    public override void Open(Host host)
    {
        MainMenuUI menu = MenuExhibit.Begin(host);
        Rivals.Invite();
        PlayerPrefsHelper.HasSetName = true;
        EventDataManager events = EventDataManager.Instance!;
        menu.SetMainMenuToGameModeSelectionScreen();
        Step("modes", () =>
        {
            LevelDataManager.Instance!.UnlockAllLevels();
            // Goes to another page and back, so that the mode page is opened again after the
            // unlocking.
            menu.OpenBikeCustomization();
            menu.SetMainMenuToGameModeSelectionScreen();
        });
        Step("event", () => menu.SetMainMenuState(MainMenuState.Events));
        Step("climb", () => Show(wins: 3, losses: 2, claimed: 2));
        Step("lost", events.OnEventRaceLost);
        Step("out", () => Show(wins: 4, losses: 5, claimed: 3));
        // The button is found by its text, and First throws if there is none, so the offer must be
        // on screen.
        Step("offer", () => host.World.Scenes.GetAll<Game.Screens.Framework.GenericButton>().First(static button => button.IsActive && button.Text.EndsWith("Continue", StringComparison.Ordinal)).Press());
        Step("last", () =>
        {
            Game.Screens.Framework.PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            // With 11 wins, all claimed, the win that the next step reports is the twelfth.
            Show(wins: 11, losses: 1, claimed: 11);
        });
        Step("won", events.OnEventRaceWon);
        Step("claimed", () => host.World.Scenes.GetAll<Game.Screens.Framework.GenericButton>().First(static button => button.IsActive && button.Text == "Claim").Press());
        Step("completed", () =>
        {
            RewardCeremonyManager.Instance!.ForceCloseCeremony();
            menu.SetMainMenuState(MainMenuState.Events);
        });
        Step("again", () => Show(wins: 11, losses: 1, claimed: 11));

        void Show(int wins, int losses, int claimed)
        {
            // The standing is written before the page is left and entered again, so that the page
            // opens with the new numbers.
            Career.StandInEvent(wins, losses, claimed);
            menu.SetMainMenuState(MainMenuState.CustomizeBike);
            menu.SetMainMenuState(MainMenuState.Events);
        }
    }
}
