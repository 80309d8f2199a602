/*
 * Checks what kills a bike, what it reports of that, and how its wheels come off. A test starts
 * from the PlainRide it shares with its helpers, puts a box in the way or calls KillPlayer itself,
 * runs frames, and then reads the bike's state and the lines in the run's News. The constructor of
 * PlainRide has already run two frames, which is why News begins with "player". xUnit builds a new
 * instance for every case, so worlds are not shared between cases, and Dispose ends the one in
 * use.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Bikes;

public sealed class BikeDeathTests : IDisposable
{
    /// <summary>
    /// AddBox makes boxes 0.4 high, so one centred here reaches from 1.75 to 2.15 above the ground
    /// and the wheels pass beneath it.
    /// </summary>
    private static readonly Vector3 AboveHead = new(0f, 1.95f, 3f);

    private readonly PlainRide _ride = new();

    private BikeController Bike => _ride.Bike;

    public void Dispose() => _ride.Dispose();

    [Theory]
    [InlineData(Layers.Default, "", true)]
    [InlineData(Layers.Default, Tags.SafeZone, false)]
    [InlineData(Layers.Harmless, "", false)]
    [InlineData(Layers.HarmlessToo, "", false)]
    [InlineData(Layers.GhostBikes, "", false)]
    [InlineData(Layers.PhysicsObjects, "", true)]
    [InlineData(Layers.PhysicsObjects, "soft", false)]
    public void WhatTheRidersHeadTouchesEndsTheRideOrNot(int layer, string tag, bool ends)
    {
        SceneObject beam = _ride.AddBox("beam", AboveHead, tag, layer);
        // The tag is what marks this case, and the component goes on before any frame runs. It is
        // disabled on purpose: ShouldKillPlayer has to count even then, while the same layer
        // without the component ends the ride.
        if (tag == "soft") beam.Components.Add(new PhysicsObject { ShouldKillPlayer = false, IsEnabled = false });
        Bike.Body.Velocity = new Vector3(0f, 0f, 12f);
        // At 12 units a second this covers about 6, twice the way to the beam, so a bike that
        // survives has passed it.
        _ride.Game.RunSeconds(0.5f);
        Assert.Equal(ends, !Bike.IsAlive);
        Assert.Equal(ends, _ride.Run.News.Contains("dead: Unknown"));
    }

    [Theory]
    [InlineData(Tags.KillZone, false, "dead: Killzone")]
    [InlineData(Tags.KillZone, true, "dead: Hazard")]
    [InlineData(Tags.Deadly, true, "dead: Unknown")]
    [InlineData(Tags.Checkpoint, false, "checkpoint: zone")]
    [InlineData(Tags.Goal, false, "goal")]
    public void ZonesTellTheRun(string tag, bool hasReason, string news)
    {
        SceneObject zone = _ride.AddBox("zone", new Vector3(0f, 0f, 3f), tag, isTrigger: true);
        // The reason replaces "Killzone" on a kill zone, but a deadly zone still reports "Unknown"
        // with it.
        if (hasReason) zone.Components.Add(new KillZoneType { FailReason = FailReason.Hazard });
        Bike.Body.Velocity = new Vector3(0f, 0f, 12f);
        _ride.Game.RunSeconds(0.7f);
        // The whole list is compared, so a second report of the same zone fails too, although
        // several parts of the bike pass through it.
        Assert.Equal(["player", news], _ride.Run.News);
    }

    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(1f, -1f)]
    public void TheFastestWinnerStopsOnBothWheelsWhateverIsStillHeld(float move, float lean)
    {
        Bike.ApplyStats(BikeStatValues.FullyUpgraded);
        _ride.AddBox("finish", new Vector3(0f, 0f, 3f), Tags.Goal, isTrigger: true);
        Bike.Body.Velocity = new Vector3(0f, 0f, 38f);
        // The goal is only 3 units away at 38 a second, so it is reached within a tenth of a
        // second. Nearly all of this time tests that move and lean no longer count after it.
        _ride.Hold(move, 3f, lean);
        _ride.Hold(0f, 1f);
        Assert.Equal(["player", "goal"], _ride.Run.News);
        Assert.True(Bike is { IsAlive: true, FrontWheel.IsOnGround: true, RearWheel.IsOnGround: true });
        Assert.Equal(0f, Bike.Velocity.Length(), 0.1f);
    }

    [Fact]
    public void ALostRunCanStillEndInACrashButOnlyOne()
    {
        var deaths = new List<BikeController.PlayerDeathMode>();
        Bike.OnPlayerDied += death => deaths.Add(death.DeathMode);
        Bike.KillPlayer(new BikeController.DeathParameters { DeathMode = BikeController.PlayerDeathMode.SoftFail, FailReason = FailReason.Custom });
        _ride.Game.RunFrames(5);
        // A soft fail ends the life but leaves the bike running with its wheels on; the frames
        // before give a late detachment time to show.
        Assert.True(Bike is { IsAlive: false, IsRunning: true } && Bike.FrontWheel.Object.Parent == Bike.Object);

        // Default parameters mean KillDriverAndExplodeBike. The first call is let through after
        // the soft fail, the second is ignored, and the run hears of neither because a death was
        // already reported.
        for (int i = 0; i < 2; i++) Bike.KillPlayer(new BikeController.DeathParameters());
        Assert.Equal([BikeController.PlayerDeathMode.SoftFail, BikeController.PlayerDeathMode.KillDriverAndExplodeBike], deaths);
        Assert.Equal(["player", "dead: Custom"], _ride.Run.News);
    }

    [Fact]
    public void WheelsComeOffAndRollAwayUntilTheBikeGoes()
    {
        var rim = new SceneObject("rim") { Components = { new Engine.Rendering.MeshRenderer { Mesh = Engine.Rendering.Shapes.Ball(0.33f) } } };
        // Half the wheelbase of 1.35 ahead, which is where the front wheel sits.
        rim.Transform.LocalPosition = new Vector3(0f, -0.4f, 0.675f);
        Bike.Object.Children.Add(rim);
        Bike.FrontWheel.VisualTransform = rim.Transform;
        Bike.Body.Velocity = new Vector3(0f, 0f, 15f);
        var push = new AddForceParameters { ForceMode = ForceMode.VelocityChange, ForceMagnitude = 5f, ForceDirectionType = AddForceParameters.ForceDirection.TowardsCollision };
        Bike.KillPlayer(new BikeController.DeathParameters { ForceParameters = push });
        SceneObject wheel = Bike.FrontWheel.Object;
        // No frame has run since KillPlayer, so the wheel must be detached within that call.
        Assert.Null(wheel.Parent);

        _ride.Game.RunSeconds(2f);
        Assert.True(wheel.Transform.Position.Z > 15f && Vector3.Distance(wheel.Transform.Position, Bike.Position) > 1f, $"{wheel.Transform.Position}, {Bike.Position}");
        // What is seen of the wheel has to move from the bike to the wheel, or it would stay
        // behind with the wreck.
        Assert.Same(wheel, rim.Parent);

        // The wheel no longer hangs below the holder, so it goes only if the bike's own end takes
        // it along.
        Bike.Holder.Destroy();
        _ride.Game.RunFrames(2);
        Assert.True(wheel.IsDestroyed);
    }

    /// <summary>In one line the second would stop where the first lies.</summary>
    [Fact]
    public void WheelsRollAwayToEitherSide()
    {
        Bike.KillPlayer(new BikeController.DeathParameters());
        _ride.Game.RunSeconds(0.5f);
        // The difference is signed: the front wheel has to end up on the positive side of the rear
        // one.
        Assert.InRange(Bike.FrontWheel.Transform.Position.X - Bike.RearWheel.Transform.Position.X, 1f, 2f);
    }

    [Theory]
    [InlineData(10f)]
    [InlineData(20f)]
    public void AWreckComesToRestOnASlope(float slope)
    {
        // The top of the ground passes through its origin, so turning it leaves the surface in
        // place under the bike.
        _ride.Ground.Transform.Rotation = Rotations.About(Vector3.UnitX, slope);
        Bike.KillPlayer(new BikeController.DeathParameters());
        // A quarter turn puts the bike across the slope, and setting the pose after the kill makes
        // the wreck start from there.
        Bike.Body.Transform.SetPose(new Vector3(0f, 0.5f, 0f), Rotations.About(Vector3.UnitY, 90f));
        _ride.Game.RunSeconds(5f);
        Assert.InRange(Bike.Velocity.Length(), 0f, 0.1f);
    }

    [Fact]
    public void WheelsComeOffWhereTheyMeetDeadlyGround()
    {
        _ride.AddBox("spikes", new Vector3(0f, 0f, 12f), Tags.Deadly);
        // The loop stops in the frame of the death, before the wheels can roll off. The limit of
        // 20 ends it for a bike that survives the spikes at 12, and the asserts then fail.
        Bike.Body.Velocity = new Vector3(0f, 0f, 12f);
        while (Bike.IsAlive && Bike.Position.Z < 20f) _ride.Game.RunFrames();
        Assert.Equal(["player", "dead: Unknown"], _ride.Run.News);
        Assert.All(Bike.Wheels, wheel => Assert.InRange(Vector3.Distance(wheel.Transform.Position, Bike.Position), 0f, 1.2f));
    }
}
