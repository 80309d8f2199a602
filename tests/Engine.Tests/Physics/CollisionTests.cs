/*
 * Checks what happens when colliders meet: what listeners are told, how materials and contact
 * hooks shape the outcome, and when things pass through. Each test drops or slides a body in its
 * own Yard, runs some steps of 0.02 s and looks at speed or height. Where a body should fall
 * through, a height well below the ground at y = 0 is the proof.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Physics;

public sealed class CollisionTests : IDisposable
{
    private readonly Yard _yard = new();
    private readonly TouchDiary _diary = new();

    [Fact]
    public void ATouchIsToldFromBeginningToEndWithItsPointAndWholeImpulse()
    {
        _yard.AddGround();
        RigidBody ball = _yard.AddBall("ball", new Vector3(0f, 2f, 0f));
        ball.Mass = 3f;
        ball.Object.Components.Add(_diary);
        ball.HasGravity = false;
        ball.Velocity = new Vector3(0f, -10f, 0f);
        // The gap of 1.5 m takes 7.5 steps at 0.2 m each, so the ball has long landed. Without
        // gravity it then stays where it was stopped.
        _yard.Run(20);
        Assert.Equal("begun ground", _diary.Take());
        // Stopping 3 kg at 10 m/s takes an impulse of 30, however many steps it is spread over.
        Assert.InRange(_diary.Impulse, 29f, 31f);
        Assert.Equal(Vector3.UnitY, _diary.LastContact.Normal);
        Assert.Equal(0f, _diary.LastContact.Point.Y, 0.1f);

        ball.Velocity = new Vector3(0f, 5f, 0f);
        _yard.Run(3);
        // Take answers only what came since the last call, so the beginning does not turn up
        // again.
        Assert.Equal("ended ground", _diary.Take());
    }

    [Theory]
    [InlineData(0f, 0f, 10f, 0f)]
    [InlineData(1f, 0f, 0f, 0f)]
    [InlineData(0f, 1f, 10f, 6f)]
    public void SurfacesDecideHowThingsSlideAndBounce(float friction, float bounciness, float speedAlong, float speedUp)
    {
        var surface = new PhysicsMaterial { Friction = friction, Bounciness = bounciness };
        _yard.Add("ground", new Vector3(0f, -0.5f, 0f), new BoxCollider { Size = new Vector3(200f, 1f, 200f), Material = surface });
        // With its turns locked the box cannot tumble, so friction alone decides its speed along
        // the ground.
        var body = new RigidBody { Velocity = new Vector3(10f, -6f, 0f), Locks = MotionLocks.AllTurns };
        _yard.Add("box", new Vector3(0f, 0.6f, 0f), body, new BoxCollider { Material = surface });
        _yard.Run(2);
        // The box starts 0.1 m above the ground and sinks 0.12 m per step, so it has bounced
        // within two steps. The later steps would blur this speed with gravity.
        if (bounciness > 0f) Assert.Equal(speedUp, body.Velocity.Y, 0.5f);
        _yard.Run(100);
        Assert.Equal(speedAlong, body.Velocity.X, 0.1f);
    }

    [Fact]
    public void AHookCanTakeAwayFrictionAndDropPoints()
    {
        _yard.AddGround();
        RigidBody slides = _yard.AddBall("slides", new Vector3(0f, 0.5f, 0f)), sinks = _yard.AddBall("sinks", new Vector3(0f, 0.5f, 5f));
        // A ball that could turn might roll on even with friction. Locked, it keeps its 8 m/s only
        // if the hook takes effect.
        slides.Locks = MotionLocks.AllTurns;
        slides.Velocity = new Vector3(8f, 0f, 0f);
        slides.ContactHook = static (in pair) => pair.Friction = 0f;
        sinks.ContactHook = static (in pair) =>
        {
            // With each point dropped, nothing holds the ball, although its collider still meets
            // the ground.
            for (int i = 0; i < pair.Count; i++) pair.Drop(i);
        };
        _yard.Run(50);
        Assert.Equal(8f, slides.Velocity.X, 0.01f);
        Assert.True(sinks.Position.Y < -2f);
    }

    [Fact]
    public void GroundThatTurnsIntoATriggerLetsSleepersFall()
    {
        SceneObject ground = _yard.AddGround();
        RigidBody ball = _yard.AddBall("ball", new Vector3(0f, 0.5f, 0f));
        _yard.Run(100);
        Assert.True(ball.IsSleeping);
        // A sleeping body is not moved, so the change of the ground must wake the ball for it to
        // fall.
        ground.Get<Collider>()!.IsTrigger = true;
        _yard.Run(50);
        Assert.True(ball.Position.Y < -2f);
    }

    [Fact]
    public void IgnoredLayersPassThroughEachOther()
    {
        _yard.AddGround().Layer = 3;
        RigidBody ball = _yard.AddBall("ghost", new Vector3(0f, 1f, 0f));
        ball.Object.Layer = 4;
        _yard.Physics.Layers.Ignore(3, 4);
        _yard.Run(50);
        Assert.True(ball.Position.Y < -1f);
    }

    public void Dispose() => _yard.Dispose();
}
