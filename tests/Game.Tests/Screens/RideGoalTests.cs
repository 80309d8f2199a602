/*
 * Checks the goals listed during a ride: the rows of challenge rules and the missions of
 * second-round levels. Begin registers a flat level that carries the given data, loads it and
 * starts the ride; the tests then report flips, deaths or wheelies to the LevelController and
 * compare the rows as one line of text. Run and Goals look up the current instances at each use.
 * The selected challenge is static, so Dispose clears it before the game goes away.
 */
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.InGame.Missions;
using Korvalo.Game.Tests.Flow;
using Status = Korvalo.Game.Screens.InGame.Challenges.ChallengeElementInGameUI.StatusTextStatus;

namespace Korvalo.Game.Tests.Screens;

public sealed class RideGoalTests : IDisposable
{
    private const int Level = 85;

    private readonly RunningGame _running = new();

    private static LevelController Run => LevelController.Instance!;

    private static RideGoals Goals => InGameUIController.Instance!.Goals;

    public void Dispose()
    {
        LevelChallengeController.ClearSelectedChallenge();
        _running.Dispose();
    }

    [Fact]
    public void RowsTellWhatBecomesOfTheirRules()
    {
        // The rows come in an order of their own, not that of the list given here.
        Begin(Level, new() { LevelChallengeSets = [new() { Challenges = [new FlipChallenge { Flips = 2 }, new LowGravityChallenge(), new TimeLimitChallenge(), new LimitedLivesChallenge()] }] });
        Assert.Equal("TimeLimit 0:20.0, LimitedLives 3 / 3, Flip 0 / 2, LowGravity ", Describe());
        Run.SetFlip(isBackflip: true, degree: 1);
        Run.SetFlip(isBackflip: true, degree: 2);
        // Of 20 seconds, 17.74 are left, which shows as 0:17.7.
        _running.Game.RunSeconds(2.26f);
        Run.SetStartAsCheckpoint();
        Run.PlayerBike!.KillPlayer(new BikeController.DeathParameters { FailedChallenges = [LevelChallengeType.LowGravity, LevelChallengeType.TimeLimit] });
        Assert.Equal("TimeLimit 0:17.7 Failed, LimitedLives 2 / 3, Flip 2 / 2 Completed, LowGravity  Failed", Describe());

        // What was done stays done.
        Run.SetCheckpointButtonClicked();
        Assert.Equal("TimeLimit 0:17.7, LimitedLives 2 / 3, Flip 2 / 2 Completed, LowGravity ", Describe());
        // Unlike going back to the checkpoint, which only lifts the failures and keeps the time,
        // the lives and what was completed, a restart sets all rows back to their first values.
        _running.Flow.RestartGame();
        _running.Game.RunUntil(() => _running.Flow.IsReady);
        Assert.Equal("TimeLimit 0:20.0, LimitedLives 3 / 3, Flip 0 / 2, LowGravity ", Describe());

        // No alarm of the last run still shines.
        _running.Game.RunSeconds(2f);
        Assert.All(Goals.Challenges.Rows.SelectMany(static row => row.FindChild("glow")!.Children.OfType<Shape>()), static light => Assert.Equal(0f, light.Alpha));
        InGameUIController.Instance!.GoToMenu(goToLevels: true);
        Assert.Equal("", Describe());

        // LowGravity has no progress text, so its entry ends in a space, or has two spaces before
        // a status. An Inactive status is left out.
        static string Describe() => string.Join(", ", Goals.Challenges.Rows.Select(static row =>
            $"{row.Type} {row.ProgressText}{(row.CurrentStatus == Status.Inactive ? "" : $" {row.CurrentStatus}")}"));
    }

    [Fact]
    public void RowsTakeNoMemoryWhileTheyCount()
    {
        // Limits of 3600 seconds keep the timed rules from running out while memory is measured.
        Begin(Level, new() { LevelChallengeSets = [new() { Challenges = [new TimeLimitChallenge { TimeLimit = 3600f }, new StuntRushChallenge { TimeAtStart = 3600f }, new FuelHuntChallenge(), new WheelieChallenge(), new AlwaysGroundedChallenge()] }] });
        _running.Game.RunSeconds(3f);

        // The runtime itself takes some until it has made the code fast.
        _running.Game.RunUntil(
            () =>
            {
                // The condition moves the game on by half a second whenever it is asked. One
                // stretch without any allocation on this thread is enough to pass.
                long before = GC.GetAllocatedBytesForCurrentThread();
                _running.Game.RunSeconds(0.5f);
                return GC.GetAllocatedBytesForCurrentThread() == before;
            },
            mostSeconds: 1f);
    }

    /// <summary>
    /// A double backflip counts once as a backflip and once as a double. Two doubles and a single
    /// give 3/3 and 2/2, a victory; one double and a single give 2/3 and 1/2, a defeat.
    /// </summary>
    [Theory]
    [InlineData(2, GameResult.Victory)]
    [InlineData(1, GameResult.Defeat)]
    public void MissionsFollowTheRunToItsGoal(int doubleFlips, GameResult result)
    {
        Begin(LevelDataManager.SecondRoundLevelIndexOffset + Level, new() { Missions = new() { BackFlips = 3, DoubleFlips = 2, WheelieDistance = 12.5f, OneStarTime = 60f } });
        Assert.Equal(("BackFlip 0/3, DoubleFlip 0/2, Wheelie 0.0/12.5", "60.0"), (Describe(), Goals.Missions.TimeLeft));
        for (int i = 0; i < doubleFlips; i++) Run.SetFlip(isBackflip: true, degree: 2);
        Run.SetFlip(isBackflip: true, degree: 1);
        // 12.38 is cut to 12.3, so a row cannot look finished by rounding. The time left stops at
        // 0.0 although 61 seconds are beyond the 60 allowed, and a late rider with all missions
        // done still wins.
        Run.PlayerBike!.TrickController!.TotalWheelieDistance = 12.38f;
        Run.ForceSetGameTime(61f);
        _running.Game.RunFrames();
        Assert.Equal(($"BackFlip {doubleFlips + 1}/3, DoubleFlip {doubleFlips}/2, Wheelie 12.3/12.5", "0.0"), (Describe(), Goals.Missions.TimeLeft));

        // Progress beyond the target is shown as the target: 14 becomes 12.5.
        Run.PlayerBike.TrickController.TotalWheelieDistance = 14f;
        _running.Game.RunFrames();
        Assert.EndsWith("Wheelie 12.5/12.5", Describe(), StringComparison.Ordinal);
        Run.SetGoalReached(wasFinishedByDebug: false);
        _running.Game.RunSeconds(2f);
        // The mission rows stay on display only after a defeat, when something is still open.
        Assert.Equal((result, result == GameResult.Defeat), (Run.GameResult, Goals.Missions.Object.GetInChildren<MissionUI>() is not null));

        static string Describe() => string.Join(", ", Goals.Missions.Shown.Select(static shown => $"{shown.Mission} {shown.Row.Status}"));
    }

    /// <summary>Rides on level ground.</summary>
    private void Begin(int level, LevelMetaData data)
    {
        // The level is registered under its plain number even when the second-round number is
        // loaded, as the missions test does.
        _running.Levels[$"{Level}"] = () =>
        {
            // The box is 1 high with its centre at -0.5, so the ground's surface lies at height 0.
            SceneObject made = RunningGame.MakeLevel(new BoxCollider { Centre = new(0f, -0.5f, 0f), Size = new(20f, 1f, 300f) });
            // The made level brings its own LevelMetaData, so the wanted challenges and missions
            // are copied into that one.
            LevelMetaData own = made.Get<LevelMetaData>()!;
            (own.LevelChallengeSets, own.Missions) = (data.LevelChallengeSets, data.Missions);
            return made;
        };
        // The challenge has to be chosen before loading. Levels with missions only have no set to
        // choose from.
        if (data.LevelChallengeSets.Count > 0) LevelChallengeController.SetChallenge(0);
        _running.Load(level);
        InGameUIController.Instance!.OnStartLevel();
        _running.Game.RunFrames(3);
        Run.StartTheGame();
    }
}
