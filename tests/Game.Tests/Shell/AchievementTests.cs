/*
 * Follows achievements from reported progress to the Achieved event, across sign-in, a restart, a
 * shared folder and a restored save. Each test collects the announced titles in _heard and
 * compares them in order. AchievementManager.Achieved is static, so Dispose unsubscribes the list
 * before the game goes. Progress reported without forceSend gathers until a flush or an upload
 * passes it on.
 */
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Shell;

public sealed class AchievementTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _heard = [];

    public AchievementTests() => AchievementManager.Achieved += _heard.Add;

    public void Dispose()
    {
        // Removal works although this is a new delegate, because delegates with the same target
        // and method compare equal.
        AchievementManager.Achieved -= _heard.Add;
        _game.Dispose();
    }

    [Fact]
    public void EachIsAnnouncedOnceButNotWhatWasAchievedBefore()
    {
        AchievementManager.AchievementProgressed("achievement_bff");
        // What is reported from within the sign-in callback counts as achieved before, so neither
        // this call nor the repeat below is announced.
        GamesService.Authenticate(static _ => AchievementManager.AchievementProgressed("achievement_maxed_out"));
        AchievementManager.AchievementProgressed("achievement_maxed_out");
        AchievementManager.AchievementProgressed("achievement_bff");
        AchievementManager.AchievementProgressed("achievement_bff");
        // 29 falls short, the lower 12 changes nothing that is heard, and 31 passes the goal.
        AchievementManager.SetAchievementProgress("achievement_rising_star", 29f);
        AchievementManager.SetAchievementProgress("achievement_rising_star", 12f);
        Assert.Equal(["BFF"], _heard);
        AchievementManager.SetAchievementProgress("achievement_rising_star", 31f);
        Assert.Equal(["BFF", "Rising star"], _heard);
    }

    [Fact]
    public void KilometresGatherOverRidesAndStarts()
    {
        GamesService.Authenticate(static _ => { });
        // The rides add up to 29.7, just short of the goal. After the restart 0.4 more makes 30.1,
        // so the fraction must have been kept too.
        for (int i = 0; i < 29; i++) AchievementManager.AchievementProgressed("achievement_traveller", 1f, forceSend: false);
        AchievementManager.AchievementProgressed("achievement_traveller", 0.7f, forceSend: false);
        // Flushing has to come before leaving the world, as the gathered distance must outlive it.
        AchievementManager.Flush();
        GameWorld.Leave();
        GameWorld.Enter(_game.World);
        GamesService.Authenticate(static _ => { });
        Assert.Empty(_heard);
        AchievementManager.AchievementProgressed("achievement_traveller", 0.4f, forceSend: false);
        Assert.Equal(["Traveller"], _heard);
    }

    [Fact]
    public void AFolderTakesAchievementsFromOneMachineToAnother()
    {
        using var folder = new TemporaryFolder();
        GamesService.Authenticate(static _ => { });
        AchievementManager.AchievementProgressed("achievement_flip_rookie", 20f, forceSend: false);
        Join(_game);
        // While a race runs, new progress is held back. The file therefore shows only the 20 steps
        // from before, and the other 15 arrive with the flush.
        GameCenterAchievements.IsRaceRunning = true;
        AchievementManager.AchievementProgressed("achievement_flip_rookie", 15f, forceSend: false);
        AchievementManager.AchievementProgressed("achievement_bff");
        string file = folder.Find("Korvalo/varnoks_achievements.json");
        _game.RunUntil(() => File.Exists(file));
        // The file holds percentages, not steps: 20 of 50 steps are 40.0.
        Assert.Equal("""{"achievement_flip_rookie":40.0}""", File.ReadAllText(file));
        AchievementManager.Flush();
        _game.RunUntil(() => File.ReadAllText(file).Contains("bff", StringComparison.Ordinal));

        using var other = new TestGame();
        GamesService.Authenticate(static _ => { });
        AchievementManager.AchievementProgressed("achievement_flip_rookie", 5f, forceSend: false);
        Join(other);
        // The larger count wins and the two are not added: 5 here and 35 in the folder give 35.
        Assert.Equal((35, 1), (GameCenterAchievements.GetSteps("achievement_flip_rookie"), GameCenterAchievements.GetSteps("achievement_bff")));
        // 35 and 15 make the full 50 steps. The second BFF stays silent because the folder already
        // brought it.
        AchievementManager.AchievementProgressed("achievement_flip_rookie", 15f, forceSend: false);
        AchievementManager.AchievementProgressed("achievement_bff");
        Assert.Equal(["BFF", "Flip rookie"], _heard);

        void Join(TestGame game)
        {
            GameCenterAchievements.Authenticate(new FolderAchievements(folder.Path));
            game.RunUntil(static () => GameCenterAchievements.IsAuthenticated);
        }
    }

    [Fact]
    public void WhatWasAchievedOnAnotherDeviceIsNoNews()
    {
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => AchievementManager.IsSignedIn && SceneController.Instance!.IsReady);
        // Two bikes arrive as if from a restored save. The refresh must take them into account, so
        // that the third bike unlocked afterwards announces nothing.
        LocalDataManager.Instance!.PlayerBikes = [(int)Bike.Motocross, (int)Bike.Trial];
        PlayfabManager.RefreshAfterPlayfabRestore(openMenu: false, keepSelection: true);
        BikeDataManager.Instance!.UnlockBike(Bike.Monkey, shouldEquip: false);
        // Other titles may be announced during the start without failing the test.
        Assert.DoesNotContain("Garage expansion", _heard);
    }
}
