/*
 * Plays on from fifty won levels: the chest on the map is opened, the next level is looked into,
 * and a challenge is won and claimed. All of it is one session, so each click relies on the screen
 * that the one before has left. The last Prepare compares the save with the coins noted during
 * play.
 */
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Rewards;

namespace Korvalo.Tour.Tests;

/// <summary>What waits behind the fiftieth level: a chest, perhaps the second round with its missions, and challenges.</summary>
public sealed class LevelsTour : Tour
{
    private const int Level = 85;

    [ScreenFact]
    public void TheChestOnTheMapAndAWonChallengeArePaidOnce()
    {
        int coins = 0;
        // The last reward stays unclaimed, so that a chest is left to open on the map.
        Prepare(static () => Career.WinLevels(50, leavesLastReward: true));
        Play(() =>
        {
            Visit.AwaitMenu();
            Click("Levels");
            Show("map");
            Click("Open");
            Show("chest", after: 2f);
            Press("Return");
            Show("what was in it", after: 3f);
            Visit.EndCeremony();
            Assert.False(BoxCeremonyManager.Instance!.IsCeremonyOngoing);

            Click("Play");
            Visit.AwaitLevel(PlayerPrefsHelper.LastLevelOpened);
            Show("next level");
            Press("Escape");
            Show("pause");
            Click("Menu");
            Show("tutorial", after: 3f);
            Click("Later");
            Click("Back");

            Click("Levels");
            Show("challenges are open");
            Click("Take me there!");
            Click("info");
            Show("all challenges");
            Press("Escape");
            Click("Skip");
            Show("challenge and filters");
            Click("Play");
            Visit.WinRace(Level);
            Show("challenge won", after: 6f);
            Click("Continue");
            // Noted after the victory but before the claim, so that only the claim's 500 coins
            // make the difference. A second payment would make it 1000.
            coins = LocalDataManager.Instance!.Coins;
            Click("Claim");
            Show("paid", after: 2f);
        });
        Prepare(() => Assert.Equal((coins + 500, true), (LocalDataManager.Instance!.Coins, LocalDataManager.Instance.WaitingChests.Count == 0)));
    }
}
