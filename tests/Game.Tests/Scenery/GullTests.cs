/*
 * Checks that sitting gulls take off when the bike comes near, that a checkpoint puts them back,
 * and that a flying gull follows its ring of points. Put sets a gull into the scene or into a
 * flock, and RollTo drives the bike of the RideStage up to a given Z. The game has to be started
 * before the bike rolls. Heights, directions and animator states tell afterwards who is flying.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Gulls;
using Korvalo.Game.Tests.Bikes;

namespace Korvalo.Game.Tests.Scenery;

public sealed class GullTests : IDisposable
{
    private readonly RideStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AGullLeavesWhenABikeComesAndSitsAgainWhenThePlayerIsBack()
    {
        Vector3 place = new(1f, 0f, 20f);
        GullController gull = Put(place);
        // Without any spread in the angle and with a very fast turn, the gull goes straight up. X
        // can then be compared exactly, and the height after a second follows from the speed of
        // 10.
        gull.GroundParams = new GullController.GroundParameters { FlyAwayMaxDeltaAngle = 0f, FlyAwaySpeed = 10f, RotateSpeed = 9000f };
        _stage.Run.StartTheGame();
        _stage.Game.RunFrames(10);
        Assert.Equal(place, gull.Transform.Position);

        RollTo(16f);
        _stage.Game.RunSeconds(1f);
        Assert.Equal(place.X, gull.Transform.Position.X, 0.01f);
        Assert.InRange(gull.Transform.Position.Y, 10f, 16f);
        // The model looks along its tail, so a gull that climbs has its Forward pointing down.
        Assert.Equal(-Vector3.UnitY, gull.Transform.Forward, static (a, b) => Vector3.Distance(a, b) < 0.01f);
        Assert.Equal("fly", gull.Object.Get<Animator>()!.State);

        _stage.Run.SetReplayCheckpoint();
        // One frame is enough: place and animation must both be back by then.
        _stage.Game.RunFrames();
        Assert.Equal(place, gull.Transform.Position);
        Assert.Equal("rest", gull.Object.Get<Animator>()!.State);
    }

    [Fact]
    public void AFlockLeavesTogetherAndNobodyWhoIsBackAgainLeavesLate()
    {
        // The trigger reaches from Z 29 to 31, well before the gulls at 40 to 47. It is the flock
        // that notices the bike, and each gull then leaves after a delay of its own of up to 2
        // seconds.
        var flock = new SceneObject("flock") { Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 4f, 2f) }, new GullFlock { MaxDelayTime = 2f } }, Transform = { LocalPosition = new Vector3(0f, 0f, 30f) } };
        GullController[] gulls = [.. Enumerable.Range(0, 8).Select(i => Put(new Vector3(0f, 0f, 40f + i), flock))];
        _stage.Game.Scene.Add(flock);
        _stage.Run.StartTheGame();
        RollTo(31f);
        _stage.Game.RunSeconds(0.8f);
        // After 0.8 seconds some delays are over and others are not, so neither none nor all eight
        // may be up.
        Assert.InRange(gulls.Count(IsUp), 1, 7);
        _stage.Run.SetReplayCheckpoint();
        // Waits as long as the longest delay. A departure still pending from before the checkpoint
        // would show up here.
        _stage.Game.RunSeconds(2f);
        Assert.DoesNotContain(gulls, IsUp);

        static bool IsUp(GullController gull) => gull.Transform.Position.Y > 0.05f;
    }

    [Fact]
    public void AFlyingGullPassesAllPointsOfItsRingTailFirstInTheModel()
    {
        // The ring is a square of 10 by 10, so a lap of 40 units takes about 4 seconds at a speed
        // of 10. The frames below have to cover it.
        Vector3[] points = [new(0f, 9f, 0f), new(10f, 9f, 0f), new(10f, 9f, 10f), new(0f, 9f, 10f)];
        var path = new SceneObject("path");
        path.Children.Add(points.Select(static point => new SceneObject("point") { Transform = { LocalPosition = point } }));
        _stage.Game.Scene.Add(path);
        FlyingGull gull = _stage.Game.Add(new FlyingGull { Speed = 10f, PathParent = path.Transform });
        var nearest = new float[points.Length];
        Array.Fill(nearest, float.MaxValue);
        for (int i = 0; i < 300; i++)
        {
            Vector3 before = gull.Transform.Position;
            _stage.Game.RunFrames();
            for (int j = 0; j < points.Length; j++) nearest[j] = MathF.Min(nearest[j], Vector3.Distance(points[j], gull.Transform.Position));
            // Forward has to point against the way flown, so the product is near -1, with a little
            // room for rounding. The first frame is left out, as the gull may jump there from
            // where it was added to its ring. A frame without movement gives NaN and fails.
            if (i > 0) Assert.InRange(Vector3.Dot(gull.Transform.Forward, Vector3.Normalize(gull.Transform.Position - before)), -1.001f, -0.9f);
        }

        Assert.All(nearest, static distance => Assert.InRange(distance, 0f, 0.2f));
    }

    /// <summary>
    /// The place is in world coordinates even with a parent, since the move keeps the world pose. A
    /// gull at Z 40 in a flock at 30 ends up with a local Z of 10.
    /// </summary>
    private GullController Put(Vector3 place, SceneObject? parent = null)
    {
        SceneObject thing = _stage.Game.World.Assets.Load<Template>("templates/props/gull.json").Create();
        thing.Transform.LocalPosition = place;
        if (parent is null) _stage.Game.Scene.Add(thing);
        else thing.MoveTo(parent, keepWorldPose: true);
        return thing.Get<GullController>()!;
    }

    /// <summary>
    /// The place is checked between short rolls, so the bike ends at z or slightly beyond it.
    /// </summary>
    private void RollTo(float z)
    {
        while (_stage.Bike.Position.Z < z) _stage.Roll(40f, 0.05f);
    }
}
