/*
 * Joins a tournament, wins the first round, gives up in the second and claims the prize. Prepare
 * sets the name and 72 won levels, Play goes through the screens, and the last Prepare checks that
 * no payment is left open and that the coins stand at 400.
 */
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Tour.Tests;

/// <summary>A tournament from its bracket to its prize.</summary>
public sealed class TournamentTour : Tour
{
    private const int Level = 85;

    /// <summary>On this day it is held in that level.</summary>
    private static readonly DateTime Day = new(2024, 2, 12);

    private readonly OtherPlayers _rivals = new(slowness: 2f, Level);

    public override void Dispose()
    {
        _rivals.Dispose();
        base.Dispose();
    }

    [ScreenFact]
    public void WhoGivesUpInATournamentIsPaidForTheRoundsWon()
    {
        Prepare(static () =>
        {
            // With a name already set, Race leads on without the question that RaceTour answers.
            PlayerPrefsHelper.HasSetName = true;
            PlayerPrefsHelper.PlayerName = "Robin";
            Career.WinLevels(72);
        });
        Play(() =>
        {
            Visit.AwaitMenu();
            // Must come before the tournament is opened. The clock shows another day, and if a
            // round were held in another level, AwaitLevel would wait for this one until it times
            // out.
            TournamentManager.Instance!.SetLevelIndexes(Day);
            Click("Race");
            Click("Tournament");
            Click("Refresh");
            Await("Somebody is there", () => TournamentManager.Instance.IsTournamentAvailable(0));
            Show("tournaments");
            Click("Join");
            Show("bracket", after: 3f);
            Click("Continue");
            WinAgainstRival(Level);
            Show("second round", after: 3f);

            Click("Continue");
            // Begun by hand, because WinAgainstRival would ride this round to the goal.
            Click("Play");
            Visit.AwaitLevel(Level);
            Visit.RunSeconds(3f);
            Visit.Crash();
            Show("crash");
            Click("Menu");
            Show("question");
            Click("Surrender");
            Await("The menu opens", static () => MainMenuUI.Instance!.GetCurrentState() != MainMenuState.Null);
            Show("out", after: 3f);
            Click("Claim your prize!");
            Show("prize");
        });
        Prepare(static () => Assert.Equal((null, 400), (LocalDataManager.Instance!.UnpaidTournament, LocalDataManager.Instance.Coins)));
    }
}
