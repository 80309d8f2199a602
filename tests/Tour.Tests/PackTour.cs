/*
 * Visits the pack twice, first with one level too few and then with enough. The first session only
 * sees the closed door; the second goes in, wins the first level and opens the next. Each Prepare
 * sets the career for the session after it, and the last one reads the pack's progress from the
 * save.
 */
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Tour.Tests;

/// <summary>The door to Brasshaven: closed at first, then a harbour with levels, stars and rewards of its own.</summary>
public sealed class PackTour : Tour
{
    private const int First = 700, Second = 701;

    [ScreenFact]
    public void BrasshavenOpensAfterItsTrackAndLeadsFromLevelToLevel()
    {
        // With 44 levels won the door is still closed; the 45 below open it.
        Prepare(static () => Career.WinLevels(44));
        Play(() =>
        {
            Visit.AwaitMenu();
            Click("Race");
            Show("still locked");
            Click("Levels");
            Click("Brasshaven");
            Show("the door is closed");
        });
        Prepare(static () => Career.WinLevels(45));
        Play(() =>
        {
            Visit.AwaitMenu();
            Show("news");
            Click("Levels");
            Show("map");
            Click("Brasshaven");
            Show("door");
            Click("Levels");
            Show("levels");
            Click("Race");
            Show("ways to race");
            Click("Brasshaven");
            Show("levels again");
            Click("Play");
            Visit.AwaitLevel(First);
            Show("first level");
            Visit.WinRace(First);
            Show("victory", after: 5f);
            Click("Continue");
            Show("next one is open", after: 3f);
            Click("Play");
            // Reaching this level shows that the victory has opened it.
            Visit.AwaitLevel(Second);
            Press("Escape");
            Show("pause");
            Click("Menu");
            Show("back in the harbour", after: 3f);
        });
        Prepare(() => Assert.Equal([0, 1], LocalDataManager.Instance!.LevelPackUnlockProgress));
    }
}
