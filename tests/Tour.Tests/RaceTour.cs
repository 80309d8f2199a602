/*
 * Wins one race of the week's event and one of the league through the game's own screens, then
 * checks that both wins and the coins are in the save. The first Prepare sets up a career with 72
 * levels won, Play goes through the screens, and the second Prepare only reads what the game left
 * behind. They share one player folder, so their order matters.
 */
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Tour.Tests;

/// <summary>Races against strangers in the week's event and in the league, up to what they pay.</summary>
public sealed class RaceTour : Tour
{
    private const int Level = 85;

    private readonly OtherPlayers _rivals = new(slowness: 2f, Level);

    public override void Dispose()
    {
        _rivals.Dispose();
        base.Dispose();
    }

    [ScreenFact]
    public void WonRacesOfEventAndLeagueArePaid()
    {
        Prepare(static () => Career.WinLevels(72));
        Play(() =>
        {
            Visit.AwaitMenu();
            Click("Race");
            Show("name");
            Visit.Write("robin");
            Press("Return");
            Press("Return");
            Show("ways to race");

            Click("Events");
            Show("event");
            Click("Play");
            // Play leads straight into the level here, without the versus screen that
            // WinAgainstRival clicks through.
            Visit.WinRace(Level);
            Show("event goal", after: 2f);
            Click("Continue");
            Show("event won", after: 3f);
            Click("reward");
            Show("event paid");

            Press("Escape");
            Click("League");
            Show("league");
            Click("Play");
            WinAgainstRival(Level);
            Show("league won", after: 3f);
            Click("reward");
            Show("league paid");
        });
        Prepare(static () =>
        {
            LocalDataManager save = LocalDataManager.Instance!;
            Assert.Equal((1, 0, 1), (save.EventProgressData.CurrentWins, save.EventProgressData.CurrentLosses, save.LeagueSaveData.CurrentWins));
            Assert.Equal(("robin", 1300), (PlayerPrefsHelper.PlayerName, save.Coins));
        });
    }
}
