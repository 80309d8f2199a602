/*
 * Checks what ghosts do in a run, both those of watched drives, which can be wound back and forth,
 * and those of opponents beside the player. Each test starts a run anew in the GhostLevel with the
 * drive it needs, sets the run's clock with Watch or lets it run, and then looks at the ghost. The
 * drive is either the shared RecordedRide, against which AssertRides measures, or a row of samples
 * made up for the case, where progress times 140 gives metres.
 */
using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Scenery.Ropes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Replays;

public sealed class GhostTests : IDisposable
{
    private readonly RecordedRide _ride = RecordedRide.Shared;
    private readonly GhostLevel _level = new();

    private LevelController Run => _level.Run;

    public void Dispose() => _level.Dispose();

    [Fact]
    public void WatchedDrivesGoBackAndForth()
    {
        float crash = _ride.Drive.DeathData![0];
        int beginnings = 0;
        Run.OnCheckpointActivated += () => beginnings++;
        _level.StartAgain(() => Run.SetReplay(_ride.Drive, null));
        GhostBikeController ghost = Run.ReplayGhost!;
        Run.StopCountdown();
        Run.StartTheGame();

        Watch(crash + 0.2f);
        Assert.False(ghost.IsAlive);
        Watch(crash - 2f);
        Assert.True(ghost.IsAlive);
        AssertRides(ghost);
        // The clock has leapt forward over the crash and back again, yet the level has begun anew
        // just once.
        Assert.Equal(1, beginnings);

        Watch(_ride.Drive.Time);
        _level.Game.RunSeconds(4f);
        Assert.True(ghost.IsFinished);
        Assert.Equal(Vector3.Zero, ghost.Velocity);

        // Wound back into the crash, he lies where he crashed and not at the goal.
        Run.OverrideGameTime(crash + 0.3f);
        // The clock is set first; then the ghost, who had already finished, is called back into
        // the ride at that time.
        ghost.Resummon();
        _level.Game.RunSeconds(0.1f);
        Assert.False(ghost.IsAlive);
        // Five steps before the crash, because from the crash on At has nothing to give. The 4
        // metres leave room for what he rode and slid after that.
        Assert.Equal(_ride.At((int)(crash / Clock.StepTime) - 5, 1f)!.Value.Place.Z, ghost.Position.Z, 4f);

        Run.OverrideGameTime(1f);
        ghost.Resummon();
        _level.Game.RunSeconds(0.2f);
        AssertRides(ghost);
    }

    [Fact]
    public void ThePlayerFollowsEitherOfTwoWatchedDrives()
    {
        int announced = 0;
        Run.OnLevelLoaded += () => announced++;
        _level.StartAgain(() => Run.SetReplay(_ride.Drive, _ride.Drive));
        // Two ghosts are spawned, but the level is announced once.
        Assert.Equal(1, announced);
        Run.StopCountdown();
        Run.StartTheGame();
        Watch(3f);
        GhostBikeController first = Run.ReplayGhost!, second = Run.Ghost!;
        Assert.Equal(-0.5f, second.Position.X, 0.01f);

        Run.ToggleReplayBike();
        _level.Game.RunFrames(10);
        Assert.Equal((second, first), (Run.ReplayGhost, Run.Ghost));
        // The player's bike hangs under the ghost that is followed, so switching has to move it
        // from one to the other while both ride on.
        Assert.True(Run.PlayerBike!.Object.IsWithin(second.Object));
        Assert.Null(first.Object.GetInChildren<BikeController>());
        AssertRides(first);
    }

    [Fact]
    public void OpponentsKeepOutOfThePlayersWayAndStopBehindTheGoal()
    {
        var crate = new RigidBody { Mass = 20f };
        // Lies in the way 8 metres before the goal. An opponent who could push things would shift
        // it.
        var thing = new SceneObject("crate") { Layer = Layers.PhysicsObjects, Components = { crate, new BoxCollider() } };
        thing.Transform.Position = new Vector3(0f, 1.8f, 132f);
        _level.Game.Scene.Add(thing);
        _level.StartAgain(() => Run.SetLeague(_ride.Drive));
        // Given when the player's bike is already at the start, so the opponent has to join a run
        // that has been set up without him.
        _level.Drives.SetOpponentData(_ride.Drive);
        _level.Game.RunSeconds(1f);
        GhostBikeController opponent = Run.Ghost!;
        Assert.Equal(-0.5f, opponent.Position.X, 0.1f);

        Run.StopCountdown();
        Run.StartTheGame();
        Watch(_ride.Drive.Time - 1f);
        // Half a metre to the side at the start, he has come over onto the recorded line by the
        // end of the ride.
        Assert.Equal(0f, opponent.Position.X, 0.05f);
        _level.Game.RunSeconds(4f);
        Assert.True(opponent.IsFinished);
        Assert.Equal(_ride.Drive.Time, opponent.FinishTime, 0.1f);
        Assert.Equal(Vector3.Zero, opponent.Velocity);
        Assert.InRange(opponent.Position.Z, 139f, 160f);
        // At least 0.95 means within some 18 degrees of upright.
        Assert.InRange(opponent.Body.Transform.Up.Y, 0.95f, 1f);
        Assert.Equal(132f, crate.Position.Z, 0.1f);
    }

    [Fact]
    public void GhostsGoWithTheirRun()
    {
        _level.StartAgain(() => _level.Drives.SetOpponentData(_ride.Drive));
        Run.StartTheGame();
        Watch(5f);
        GhostBikeController ghost = Run.Ghost!;
        Run.ResetData();
        _level.Game.RunFrames(5);
        Assert.True(ghost.IsDestroyed);
        Assert.Equal(GameState.Null, Run.GameState);
    }

    [Fact]
    public void OnlyOpponentsHaveTheirNamesAboveThem()
    {
        // The recorded samples under a name with a tag in it, which must be shown as it is written
        // and not be taken for markup.
        TrackData drive = new() { Data = _ride.Drive.Data, Time = _ride.Drive.Time, Profile = new PlayerProfileSimple { Name = "Mira <b>", Flag = "fi" } };
        _level.StartAgain(() => _level.Drives.SetOpponentData(drive));
        Run.StartTheGame();
        Watch(1f);
        // An opponent's drive alone brings a ghost without a name; SetTournament makes the
        // difference.
        Assert.Null(FindTag());

        _level.StartAgain(() =>
        {
            Run.SetTournament(drive);
            _level.Drives.SetOpponentData(drive);
        });
        Run.StartTheGame();
        Watch(1f);
        Assert.Equal("Mira <b>", FindTag()!.GetAllInChildren<Label>(includeInactive: true).Single().Text);
        Run.ResetData();
        _level.Game.RunFrames(5);
        Assert.Null(FindTag());

        SceneObject? FindTag() => _level.Game.Scene.Roots.FirstOrDefault(static root => root is Canvas { Name: "name tag" });
    }

    /// <summary>The frame of a bike that is ridden slides without friction, and one that lies there doesn't.</summary>
    [Fact]
    public void CrashedGhostsSkidToAStop()
    {
        const float crash = 1f;
        // 0.07 of 140 metres in a second: he reaches the crash, which falls on the last sample, at
        // 9.8 metres a second.
        TrackDataPoint[] samples = [.. Enumerable.Range(1, 25).Select(static i => new TrackDataPoint { Time = i * 0.04f, Y = 0.75f, Z = i * 0.04f * 0.07f })];
        _level.StartAgain(() => _level.Drives.SetOpponentData(new TrackData { Data = samples, DeathData = [crash] }));
        Run.StartTheGame();
        _level.Game.RunSeconds(crash + 0.1f);
        GhostBikeController ghost = Run.Ghost!;
        Assert.False(ghost.IsAlive);
        _level.Game.RunSeconds(2f);
        Assert.InRange(ghost.Velocity.Length(), 0f, 0.1f);
    }

    /// <summary>In his ride, too, trains and bridges began anew with him.</summary>
    [Fact]
    public void TheLevelBeginsAnewWhereAWatchedRiderGoesBackUnhurt()
    {
        const float back = 2f;
        // The remainder is taken before the 0.07, so sample 49 is at 1.96 * 0.07, some 19 metres
        // along, and sample 50 is back at 0. No DeathData is given, so the leap back doesn't come
        // from a crash.
        TrackDataPoint[] samples = [.. Enumerable.Range(1, 100).Select(static i => new TrackDataPoint { Time = i * 0.04f, Y = 0.75f, Z = i * 0.04f % back * 0.07f })];
        _level.StartAgain(() => Run.SetReplay(new TrackData { Data = samples, Time = 2f * back }, null));
        int beginnings = 0;
        Run.OnCheckpointActivated += () => beginnings++;
        Run.StopCountdown();
        Run.StartTheGame();
        // Nothing may happen up to 1.8 seconds; the leap at 2 falls into the 0.4 seconds after
        // that.
        _level.Game.RunSeconds(back - 0.2f);
        Assert.Equal(0, beginnings);
        _level.Game.RunSeconds(0.4f);
        Assert.True(beginnings > 0);
    }

    /// <summary>It was pressed down when the ghost was ridden, and isn't now: nothing happens to a level by ghosts.</summary>
    [Theory]
    [InlineData(0.25f, 10f)]
    [InlineData(0.5f, 24f)]
    [InlineData(1f, 24f)]
    public void GhostsStandOnBridgesThatSankUnderThem(float give, float speed)
    {
        const float start = 6f, length = 20f, rideHeight = 0.75f, axle = 0.675f;
        // High enough that the bridge is still 0.35 above the ground when it has given way by its
        // full amount.
        float height = 0.35f + give;
        var end = new SceneObject("end") { Transform = { LocalPosition = new Vector3(0f, 0f, length) } };
        var bridge = new HangingBridgeCreator { CreateFromPrefab = false, EndTransform = end.Transform, HangAmount = 0f, GiveAmount = give };
        SceneObject thing = _level.Game.Scene.Add(new SceneObject("bridge")
        {
            Components = { bridge }, Children = { end }, Transform = { LocalPosition = new Vector3(0f, height, start) },
        });
        Vector3[] Measure() => [.. thing.GetAllInChildren<BoxCollider>().Select(static piece => piece.Transform.Position)];
        Vector3[] before = Measure();

        var springs = new BridgeSprings([.. Enumerable.Range(0, 21).Select(static i => i / 20f)], give);
        var samples = new List<TrackDataPoint>();
        // Enough steps for 100 metres, well past the end of the bridge at 26, which the ghost has
        // to reach for the loop further down to end.
        for (int i = 1; i <= 100f / speed / Clock.StepTime; i++)
        {
            float z = i * Clock.StepTime * speed;
            float share = (z - start) / length, reach = axle / length;
            // The bridge is pressed only while both wheels are on it. They are 0.675 / 20 = 0.034
            // of its length before and behind the middle of the bike.
            if (share > reach && share < 1f - reach)
            {
                springs.Press(share - reach);
                springs.Press(share + reach);
            }

            springs.Step(Clock.StepTime);
            float ground = share is < 0f or > 1f ? 0f : height - springs.DepthAt(share);
            // One sample for two physics steps, at the height that a rider had on the sunken
            // bridge.
            if (i % 2 == 0) samples.Add(new TrackDataPoint { Time = i * Clock.StepTime, Y = ground + rideHeight, Z = z / 140f });
        }

        _level.StartAgain(() => _level.Drives.SetOpponentData(new TrackData { Data = [.. samples] }));
        Run.StartTheGame();
        do
        {
            _level.Game.RunFrames();
            // The ghost must ride on the bridge as it is now, unsunk, and not at the lower height
            // of the samples. The first and last metre are left out.
            if (Run.Ghost!.Position.Z is > start + 1f and < start + length - 1f) Assert.Equal(height + rideHeight, Run.Ghost.Position.Y, 0.12f);
        }
        while (Run.Ghost!.Position.Z < start + length);
        Assert.Equal(before, Measure());
    }

    private void Watch(float time)
    {
        Run.OverrideGameTime(time);
        _level.Game.RunFrames(10);
    }

    /// <summary>
    /// Works only at times when the recorded bike was riding: elsewhere At gives null, and reading
    /// its value throws.
    /// </summary>
    private void AssertRides(GhostBikeController ghost)
    {
        Assert.False(ghost.IsFinished);
        int step = (int)MathF.Round(Run.GhostGameTime / Clock.StepTime);
        (Vector3 place, _) = _ride.At(step, _level.Game.World.Clock.StepFraction)!.Value;
        Assert.InRange(Vector3.Distance(place, ghost.Body.Transform.Position), 0f, 0.03f);
    }
}
