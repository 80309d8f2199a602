/*
 * Plays twice with one save: first by touch on an upright screen, where the match history is still
 * empty, then with the mouse, where one league match is won and must turn up in the list. A
 * Prepare before each Play sets the standing, and a last one reads the trophies and the remembered
 * match. The picture "no matches" depends on the upright visit coming first.
 */
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.League;

namespace Korvalo.Tour.Tests;

/// <summary>Among the ten best: for the first time on a phone held upright, and after a match at a computer.</summary>
public sealed class RankedTour : Tour
{
    private const int Level = 85;
    private const int AllLevels = 1000;

    private readonly OtherPlayers _rivals = new(slowness: 2f, Level);

    public override void Dispose()
    {
        _rivals.Dispose();
        base.Dispose();
    }

    [ScreenFact]
    public void AWonMatchBringsTrophiesAndIsRemembered()
    {
        Prepare(static () =>
        {
            Career.WinLevels(AllLevels);
            (PlayerPrefsHelper.PlayerName, PlayerPrefsHelper.HasSetName) = ("robin", true);
        });
        Play(
            () =>
            {
                Visit.AwaitMenu();
                Visit.Touch("Race");
                Visit.Touch("Ranked");
                Show("ranked");
                Visit.Touch("History");
                Show("no matches");
            },
            isUpright: true);

        // This comes between the visits, so the first one still sees the ranking without it.
        Prepare(static () => Career.StandInLeague(30));
        Play(() =>
        {
            Visit.AwaitMenu();
            Click("Race");
            Click("League");
            Click("Play");
            WinAgainstRival(Level);
            Press("Escape");
            Click("Ranked");
            Show("ranked");
            Click("Matches");
            Show("matches");
            Click("Back");
            Click("League");
            Show("league");
        });
        Prepare(static () => Assert.Equal((530, 1, true), (LocalDataManager.Instance!.Trophies, LeagueManager.MatchHistory.Count, LeagueManager.MatchHistory[0].won)));
    }
}
