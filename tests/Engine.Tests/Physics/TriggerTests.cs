/*
 * Checks what a trigger's owner is told as bodies enter, stay in and leave it. xUnit builds a new
 * instance for each test, so the yard and the diary start out empty. A test puts the diary on one
 * of the things, runs whole physics steps and reads the news with Take, which drops the "stayed"
 * lines and empties the diary. An expectation therefore covers just the steps since the last
 * reading.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Physics;

public sealed class TriggerTests : IDisposable
{
    private readonly Yard _yard = new();
    private readonly TouchDiary _diary = new();

    /// <summary>
    /// The zone reaches 1 m from its middle and the ball has a radius of 0.5 m, so they touch when
    /// its centre is at x = -1.5, after 0.3 s at 5 m/s, and part at 1.5, after 0.9 s. The first 20
    /// steps have to end between these two moments.
    /// </summary>
    [Fact]
    public void ABodyThatPassesIsToldOnceInAndOnceOut()
    {
        _yard.Add("zone", Vector3.Zero, new BoxCollider { IsTrigger = true, Size = new Vector3(2f) }, _diary);
        RigidBody ball = _yard.AddBall("ball", new Vector3(-3f, 0f, 0f));
        ball.HasGravity = false;
        ball.Velocity = new Vector3(5f, 0f, 0f);
        _yard.Run(20);
        Assert.Equal("entered ball", _diary.Take());
        _yard.Run(50);
        Assert.Equal("left ball", _diary.Take());
    }

    [Fact]
    public void WhatSleepsInsideStaysInside()
    {
        _yard.AddGround();
        // The zone overlaps the ground as well, but neither of them has a body, so the ball alone
        // is reported.
        _yard.Add("zone", Vector3.Zero, new BoxCollider { IsTrigger = true, Size = new Vector3(4f) }, _diary);
        RigidBody ball = _yard.AddBall("ball", new Vector3(0f, 0.5f, 0f));
        _yard.Run(200);
        Assert.True(ball.IsSleeping);
        Assert.Equal("entered ball", _diary.Take());
        // Take has emptied the diary, so News holds this one step, in which the sleeper still has
        // to be reported.
        _yard.Run(1);
        Assert.Equal(["stayed ball"], _diary.News);
    }

    [Fact]
    public void ATriggerThatAppearsAroundASleeperNoticesIt()
    {
        _yard.AddGround();
        RigidBody ball = _yard.AddBall("ball", new Vector3(0f, 0.5f, 0f));
        _yard.Run(200);
        Assert.True(ball.IsSleeping);
        _yard.Add("zone", Vector3.Zero, new BoxCollider { IsTrigger = true, Size = new Vector3(4f) }, _diary);
        _yard.Run(1);
        Assert.Equal("entered ball", _diary.Take());
    }

    [Fact]
    public void KinematicTriggersNoticeFixedGroundAndFollowTheirParent()
    {
        _yard.AddGround();
        SceneObject rider = _yard.Add("rider", new Vector3(0f, 3f, 0f));
        var body = new RigidBody { IsKinematic = true };
        // The head's place counts from the rider, so it starts at height 3, clear of the ground.
        // Later the rider alone is moved, and the body has to come along.
        rider.Children.Add(Yard.Thing("head", Vector3.Zero, body, new SphereCollider { IsTrigger = true }, _diary));
        _yard.Run(2);
        Assert.Equal("", _diary.Take());
        rider.Transform.Position = new Vector3(0f, 0.3f, 0f);
        _yard.Run(1);
        Assert.Equal("entered ground", _diary.Take());
    }

    [Fact]
    public void TurningSolidInsideAZoneIsNoExit()
    {
        _yard.Add("zone", Vector3.Zero, new BoxCollider { IsTrigger = true, Size = new Vector3(4f) }, _diary);
        RigidBody wheel = _yard.AddBall("wheel", Vector3.Zero);
        wheel.HasGravity = false;
        Collider collider = wheel.Object.Get<Collider>()!;
        // The wheel is a trigger in the first, third and fifth step and solid in the others, so a
        // single entry has to outlast both kinds of pair.
        for (int i = 0; i < 6; i++)
        {
            collider.IsTrigger = !collider.IsTrigger;
            _yard.Run(1);
        }

        Assert.Equal("entered wheel", _diary.Take());
    }

    [Fact]
    public void WhatIsDestroyedOrSwitchedOffInsideDoesNotLeave()
    {
        _yard.Add("zone", Vector3.Zero, new BoxCollider { IsTrigger = true, Size = new Vector3(4f) }, _diary);
        RigidBody first = _yard.AddBall("first", Vector3.Zero), second = _yard.AddBall("second", Vector3.Zero);
        // Kinematic bodies neither fall nor push each other away, though both stand in the same
        // spot.
        first.IsKinematic = second.IsKinematic = true;
        _yard.Run(1);
        first.Object.Destroy();
        second.Object.IsActiveItself = false;
        _yard.Run(2);
        Assert.Equal("entered first, entered second", _diary.Take());
    }

    [Fact]
    public void EachColliderOfABodyIsToldToItsOwnObjectAndToTheBodys()
    {
        var wheelDiary = new TouchDiary();
        _yard.Add("zone", Vector3.Zero, new BoxCollider { IsTrigger = true, Size = new Vector3(4f) });
        SceneObject bike = _yard.Add("bike", Vector3.Zero, new RigidBody { HasGravity = false }, new SphereCollider(), _diary);
        // The wheel has no body of its own and counts as part of the bike's, so the bike hears of
        // both spheres and the wheel of one.
        bike.Children.Add(Yard.Thing("wheel", Vector3.UnitX, new SphereCollider(), wheelDiary));
        _yard.Run(1);
        Assert.Equal("entered zone, entered zone", _diary.Take());
        Assert.Equal("entered zone", wheelDiary.Take());
    }

    public void Dispose() => _yard.Dispose();
}
