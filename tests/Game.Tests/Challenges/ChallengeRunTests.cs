using Korvalo.Common;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;

namespace Korvalo.Game.Tests.Challenges;

public sealed class ChallengeRunTests : IDisposable
{
    private const int Level = 85;

    private readonly RunningGame _running = new();

    private static LevelController Run => LevelController.Instance!;

    public void Dispose()
    {
        foreach (LevelChallengeType type in Enum.GetValues<LevelChallengeType>()) LevelChallengeController.CHEAT_RemoveChallenge(type);
        LevelChallengeController.ClearSelectedChallenge();
        _running.Dispose();
    }

    [Fact]
    public void NoRuleLeavesATraceHoweverTheRunEnds()
    {
        object before = Look();
        LevelChallengeType[] elsewhere = [LevelChallengeType.StormEscape, LevelChallengeType.ChaseTheFairy, LevelChallengeType.Trailer];
        foreach (LevelChallengeType type in Enum.GetValues<LevelChallengeType>().Except(elsewhere)) LevelChallengeController.CHEAT_AddChallenge(type);
        _running.Load(Level);
        for (int attempt = 0; attempt < 3; attempt++)
        {
            _running.Game.RunSeconds(0.5f);
            Run.StartTheGame();
            _running.Game.RunSeconds(0.5f);
            Assert.All(LevelChallengeController.GetActiveChallenges(), static challenge => Assert.NotEqual(ChallengeState.Inactive, challenge.State));
            Assert.NotEqual(before, Look());
            if (attempt == 1) Run.PlayerBike?.KillPlayer(new BikeController.DeathParameters());
            if (attempt < 2) _running.Flow.RestartGame();
            _running.Game.RunUntil(() => _running.Flow.IsReady);
        }

        InGameUIController.Instance!.GoToMenu(goToLevels: true);
        _running.Game.RunSeconds(0.5f);
        Assert.Equal(before, Look());
    }

    [Fact]
    public void AWonChallengeIsKeptAndPaidOnce()
    {
        LevelDataManager.Instance!.LevelChallengeData.Levels.Add(new LevelChallengeData.LevelChallenges
        {
            LevelId = Level, Challenges = [new LevelChallengeData.ChallengeEntry { ChallengeId = "0" }, new LevelChallengeData.ChallengeEntry { ChallengeId = "9" }],
        });
        _running.Levels["85"] = static () =>
        {
            SceneObject level = RunningGame.MakeLevel();
            level.Get<LevelMetaData>()!.LevelChallengeSets =
                [new LevelMetaData.LevelChallengeSet { Challenges = [new LowGravityChallenge()] }, new LevelMetaData.LevelChallengeSet { Challenges = [new FlipChallenge { Flips = 2 }] }];
            return level;
        };
        LocalDataManager save = LocalDataManager.Instance!;

        LevelChallengeController.SetChallenge(1);
        Assert.False(Finish(flips: 1));
        Assert.True(Finish(flips: 2));
        Assert.Equal(["9"], save.LevelChallengesCompleted![Level]);
        Assert.True(LevelChallengeController.IsChallengeCompletedInData(Level, 1));
        Assert.False(LevelChallengeController.AreAllChallengesCompletedInData(Level));

        int gems = save.GetCurrencyAmount(Currency.Gems);
        LevelChallengeController.GiveChallengeRewards(Level, "9", 2.5f);
        LevelChallengeController.GiveChallengeRewards(Level, "9", 2.5f);
        Assert.Equal(gems + 2, save.GetCurrencyAmount(Currency.Gems));
        Assert.True(Finish(flips: 2));
        Assert.Empty(save.LevelChallengeRewardsUnClaimed);
    }

    /// <summary>What challenges change, and nobody else does.</summary>
    private object Look()
    {
        Camera camera = CameraController.Instance!.Camera;
        return (_running.Game.World.Clock.Scale, _running.Game.World.Physics.Gravity, BikeDataManager.Instance!.CurrentBike, BikeInputWrapper.IsShuffleActive,
            BikeInputWrapper.IsPressingGas(), camera.HasInvertedFaces, camera.Projection.M11 > 0f);
    }

    /// <summary>Crosses the finish with so many flips.</summary>
    /// <returns>Whether it let the player through.</returns>
    private bool Finish(int flips)
    {
        _running.Load(Level);
        _running.Game.RunFrames(3);
        Run.StartTheGame();
        for (int i = 0; i < flips; i++) Run.SetFlip(isBackflip: true, degree: 3);
        Run.SetGoalReached(wasFinishedByDebug: false);
        _running.Game.RunFrames(3);
        return Run.GameResult == GameResult.Victory;
    }
}
