using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Guns;
using Korvalo.Game.Online.Accounts;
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
        foreach (LevelChallengeType type in Enum.GetValues<LevelChallengeType>()) LevelChallengeController.CHEAT_AddChallenge(type);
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
    public void AWonRunLeavesNoTraceEither()
    {
        object before = Look();
        Begin(Enum.GetValues<LevelChallengeType>().Select(LevelChallengeController.GetChallenge).ToArray());
        _running.Game.RunSeconds(0.5f);
        Assert.NotEqual(before, Look());
        Run.SetGameOver(GameResult.Victory);
        InGameUIController.Instance!.GoToMenu(goToLevels: true);
        _running.Game.RunSeconds(0.5f);
        Assert.Equal(before, Look());
    }

    /// <summary>Each rule by itself, since one may cover what another leaves behind.</summary>
    [Fact]
    public void TheNextRunIsAsUsualAfterEachRule()
    {
        _running.Levels["85"] = static () =>
        {
            SceneObject level = RunningGame.MakeLevel(new BoxCollider { Centre = new Vector3(0f, -0.5f, 0f), Size = new Vector3(20f, 1f, 300f) });
            level.Get<LevelMetaData>()!.Theme = Theme.Forest;
            return level;
        };
        string usual = RideAndLook();
        foreach (LevelChallengeType type in Enum.GetValues<LevelChallengeType>())
        {
            LevelChallengeController.CHEAT_AddChallenge(type);
            string changed = RideAndLook();
            Run.SetGameOver(GameResult.Victory);
            Leave(type);

            // Nor does one attempt add to the last one.
            LevelChallengeController.CHEAT_AddChallenge(type);
            RideAndLook();
            Run.PlayerBike!.KillPlayer(new BikeController.DeathParameters());
            _running.Flow.RestartGame();
            _running.Game.RunUntil(() => _running.Flow.IsReady);
            Assert.Equal($"{type} {changed}", $"{type} {StartAndLook()}");
            Leave(type);
        }

        void Leave(LevelChallengeType type)
        {
            InGameUIController.Instance!.GoToMenu(goToLevels: true);
            LevelChallengeController.CHEAT_RemoveChallenge(type);
            Assert.Equal($"{type} {usual}", $"{type} {RideAndLook()}");
        }

        string RideAndLook()
        {
            _running.Load(Level);
            return StartAndLook();
        }
    }

    [Fact]
    public void AWonChallengeIsKeptAndPaidOnce()
    {
        LevelDataManager.Instance!.LevelChallengeData.Levels =
        [
            new LevelChallengeData.LevelChallenges
            {
                LevelId = Level, Challenges = [new LevelChallengeData.ChallengeEntry { ChallengeId = "0" }, new LevelChallengeData.ChallengeEntry { ChallengeId = "9" }],
            },
        ];
        _running.Levels["85"] = static () =>
        {
            SceneObject level = RunningGame.MakeLevel();
            Goal goal = level.GetInChildren<Goal>(includeInactive: true)!;
            goal.Object.Components.Add(goal.finishLineBanner = new Cloth());
            level.Get<LevelMetaData>()!.LevelChallengeSets =
                [new LevelMetaData.LevelChallengeSet { Challenges = [new LowGravityChallenge()] }, new LevelMetaData.LevelChallengeSet { Challenges = [new FlipChallenge { Flips = 2 }] }];
            return level;
        };
        LocalDataManager save = LocalDataManager.Instance!;

        LevelChallengeController.SetChallenge(1);
        Assert.False(Finish(flips: 1));
        Assert.True(Finish(flips: 2));
        Assert.Equal(["9"], save.LevelChallengesCompleted![Level]);
        Assert.True(ChallengeProgress.IsChallengeCompletedInData(Level, 1));
        Assert.False(ChallengeProgress.AreAllChallengesCompletedInData(Level));

        int gems = save.GetCurrencyAmount(Currency.Gems);
        ChallengeProgress.GiveChallengeRewards(Level, "9", 2.5f);
        ChallengeProgress.GiveChallengeRewards(Level, "9", 2.5f);
        Assert.Equal(gems + 2, save.GetCurrencyAmount(Currency.Gems));
        Assert.True(Finish(flips: 2));
        Assert.Empty(save.LevelChallengeRewardsUnClaimed);

        // Progress from elsewhere, where it isn't won yet.
        save.LevelChallengeRewardsUnClaimed = new() { [Level] = ["9"] };
        new PlayfabDataSnapshot { LvlStars = [], Bikes = [1], Items = new int[6][] }.SetLocalData();
        Assert.Empty(save.LevelChallengeRewardsUnClaimed);
    }

    [Fact]
    public void NobodyEarnsAirtimeWhileHeIsDead()
    {
        Begin(new AirtimeChallenge { Airtime = 0.5f });
        Run.PlayerBike!.KillPlayer(new BikeController.DeathParameters());
        _running.Game.RunSeconds(1f);
        Assert.False(LevelChallengeController.AreActiveChallengesCompletedAtFinishLine());
    }

    [Fact]
    public void TheStormSwallowsWhoStandsStill()
    {
        Begin(new StormEscapeChallenge());
        _running.Game.RunSeconds(2.8f);
        Assert.True(Run.PlayerBike!.IsAlive);
        _running.Game.RunSeconds(0.5f);
        Assert.False(Run.PlayerBike!.IsAlive);
        Assert.Equal([LevelChallengeType.StormEscape], Run.LatestDeathParameters!.FailedChallenges);
    }

    [Fact]
    public void WhoCatchesTheFairyMayCrossTheFinish()
    {
        Begin(new ChaseTheFairyChallenge { SpeedKMH = 20f, StartOffset = 10f });
        _running.Game.RunSeconds(2.5f);
        _running.Game.RunUntil(static () =>
        {
            Fairy.Instance?.Object.Get<RigidBody>()!.SetPose(Run.PlayerBike!.Position, Quaternion.Identity);
            return !Fairy.DoesExist;
        });
        Run.SetGoalReached(wasFinishedByDebug: false);
        Assert.Equal(GameResult.Victory, Run.GameResult);

        // Once more, and nobody catches her.
        Begin(new ChaseTheFairyChallenge { SpeedKMH = 60f, StartOffset = 20f });
        _running.Game.RunUntil(static () => Run.PlayerBike is not { IsAlive: true });
        Assert.Equal([LevelChallengeType.ChaseTheFairy], Run.LatestDeathParameters!.FailedChallenges);
        Assert.False(Run.IsCheckpointReached);
    }

    [Fact]
    public void ABarrelBlowsUpTheTrailerAndTheNextBikeHasAnother()
    {
        Begin(new TrailerChallenge());
        _running.Game.RunSeconds(0.5f);
        SceneObject first = Trailer.Current!.Object;
        var barrel = new SceneObject("barrel") { Components = { new SphereCollider { Radius = 0.3f, IsTrigger = true }, new ExplosiveBarrel() } };
        barrel.Transform.Position = first.FindChild("hub")!.Transform.Position;
        Run.SetStartAsCheckpoint();
        Run.MetaData!.Object.Children.Add(barrel);
        _running.Game.RunFrames(3);
        Assert.Equal([LevelChallengeType.Trailer], Run.LatestDeathParameters!.FailedChallenges);
        Assert.False(barrel.IsActiveItself);
        Assert.False(first.FindChild("barrel 1")!.IsActiveItself);
        Assert.Null(first.Get<HingeJoint>());

        barrel.DestroyNow();
        Run.SetCheckpointButtonClicked();
        _running.Game.RunFrames(3);
        Assert.True(first.IsDestroyed);
        Assert.True(Trailer.Current!.Object.FindChild("barrel 1")!.IsActiveItself);
    }

    /// <summary>What challenges change, and nobody else does.</summary>
    private object Look()
    {
        Camera camera = CameraController.Instance!.Camera;
        return (_running.Game.World.Clock.Scale, _running.Game.World.Physics.Gravity, BikeDataManager.Instance!.CurrentBike, BikeInputWrapper.IsShuffleActive,
            BikeInputWrapper.IsPressingGas(), camera.HasInvertedFaces, camera.Projection.M11 > 0f, (Fairy.DoesExist, Trailer.IsActive));
    }

    /// <summary>Begins the run that is loaded, and tells what is special about it.</summary>
    private string StartAndLook()
    {
        _running.Game.RunFrames(10);
        Run.StartTheGame();
        _running.Game.RunFrames(10);
        BikeController bike = Run.PlayerBike!;
        InGameUI_On display = InGameUIController.Instance!.GetUI<InGameUI_On>()!;
        Atmosphere air = _running.Game.World.Picture.Atmosphere;
        display.IsFlipForwardDown = true;
        var hands = (BikeInputWrapper.IsShuffleActive || BikeInputWrapper.GetIsPressingFlipForward(), display.areControlsSuffled, display.Object.FindBelow("Gas")!.IsActiveItself);
        display.IsFlipForwardDown = false;
        return $"{Look()} {hands} {bike.Forward.Z > 0f} {Vector3.Distance(bike.LookAtPosition, bike.Position) > 0.25f} {bike.Holder.Transform.LocalScale.X:F2} {bike.Body.Mass:F0} "
            + $"{string.Join(' ', bike.Wheels.Select(static wheel => $"{wheel.Radius:F2} {wheel.SuspensionTravel:F2}"))} {air.FogStart:F0} {air.FogEnd:F0} {air.FogColour} "
            + $"{Run.MetaData!.Object.Transform.Rotation}";
    }

    /// <summary>Starts a run with such rules on level ground.</summary>
    private void Begin(params LevelChallenge[] challenges)
    {
        _running.Levels["85"] = () =>
        {
            SceneObject level = RunningGame.MakeLevel(new BoxCollider { Centre = new Vector3(0f, -0.5f, 0f), Size = new Vector3(20f, 1f, 300f) });
            level.Get<LevelMetaData>()!.LevelChallengeSets = [new LevelMetaData.LevelChallengeSet { Challenges = [.. challenges] }];
            return level;
        };
        LevelChallengeController.SetChallenge(0);
        _running.Load(Level);
        _running.Game.RunFrames(3);
        Run.StartTheGame();
    }

    /// <summary>Crosses the finish with so many flips.</summary>
    /// <returns>Whether it let the player through. Only then its banner gives way. Otherwise the camera looks after who is thrown off.</returns>
    private bool Finish(int flips)
    {
        _running.Load(Level);
        _running.Game.RunFrames(3);
        Run.StartTheGame();
        for (int i = 0; i < flips; i++) Run.SetFlip(isBackflip: true, degree: 3);
        Goal goal = Run.MetaData!.Object.GetInChildren<Goal>()!;
        Run.PlayerBike!.EnterGoal(goal);
        Assert.Equal(Run.GameResult == GameResult.Victory, goal.finishLineBanner!.ExternalAcceleration != Vector3.Zero);
        _running.Game.RunFrames(3);
        Assert.Equal(Run.GameResult == GameResult.Defeat, CameraController.Instance!.DeadCam!.Object.IsActiveItself);
        return Run.GameResult == GameResult.Victory;
    }
}
