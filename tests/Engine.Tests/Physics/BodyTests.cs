/*
 * Checks how rigid bodies move, take pushes, follow transforms and bear bad input, by building a
 * small world in a Yard, running it and comparing numbers. xUnit makes a new instance for each
 * test case and disposes it afterwards, so cases never share the yard. Run counts physics steps,
 * whereas RunFrame takes seconds and leaves the world to fit steps into them. The expected values
 * rest on a step of 0.02 s: 25 steps of free fall give 9.81 × 0.5 = 4.9 m/s.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Physics;

public sealed class BodyTests : IDisposable
{
    private readonly Yard _yard = new();

    /// <summary>
    /// The underside of the ball starts 1.5 m above the ground and falls about 1.28 m in the first
    /// 25 steps, so its speed is read before it lands.
    /// </summary>
    [Fact]
    public void ThingsFallAndComeToRest()
    {
        _yard.AddGround();
        RigidBody ball = _yard.AddBall("ball", new Vector3(0f, 2f, 0f));
        _yard.Run(25);
        Assert.InRange(ball.Velocity.Y, -5.1f, -4.6f);
        _yard.Run(200);
        Assert.InRange(ball.Position.Y, 0.48f, 0.51f);
        Assert.True(ball.IsSleeping);

        // The ball sleeps by now, so the push must also wake it. One step of gravity takes 0.2 m/s
        // off the 3, which leaves about 2.8.
        ball.AddForce(new Vector3(0f, 3f, 0f), ForceMode.VelocityChange);
        _yard.Run(1);
        Assert.InRange(ball.Velocity.Y, 2.7f, 3f);
    }

    /// <summary>
    /// Both pushes sum to 10 and the mass is 2. Force gives 10 / 2 × 0.02 = 0.1 m/s, Acceleration
    /// leaves out the mass, Impulse leaves out the time and VelocityChange leaves out both.
    /// </summary>
    [Theory]
    [InlineData(ForceMode.Force, 0.1f)]
    [InlineData(ForceMode.Acceleration, 0.2f)]
    [InlineData(ForceMode.Impulse, 5f)]
    [InlineData(ForceMode.VelocityChange, 10f)]
    public void PushesAddUpAndActInTheComingStep(ForceMode mode, float speed)
    {
        RigidBody ball = AddFloater();
        ball.Mass = 2f;
        ball.AddForce(new Vector3(4f, 0f, 0f), mode);
        ball.AddForce(new Vector3(6f, 0f, 0f), mode);
        // Until a step runs, a push is only stored and the speed stays as it was.
        Assert.Equal(0f, ball.Velocity.X);
        _yard.Run(1);
        Assert.Equal(speed, ball.Velocity.X, 1e-4f);
        // A second step must add nothing, since a push is used up by the step that applies it.
        _yard.Run(1);
        Assert.Equal(speed, ball.Velocity.X, 1e-4f);
    }

    [Fact]
    public void ATorqueSurvivesASpinThatIsSetAfterIt()
    {
        RigidBody ball = AddFloater();
        ball.Inertia = new Vector3(2f);
        // Pushing 1 m above the centre makes a torque of (0, 1, 0) × (0, 0, 100) = (100, 0, 0).
        // With an inertia of 2 and 0.02 s that is 1 rad/s, and the same force brings a ball of 1
        // kg to 2 m/s.
        ball.AddForceAt(new Vector3(0f, 0f, 100f), new Vector3(0f, 1f, 0f));
        // This may replace the present spin only, not the torque that waits for the step.
        ball.AngularVelocity = Vector3.Zero;
        _yard.Run(1);
        Assert.Equal(new Vector3(1f, 0f, 0f), ball.AngularVelocity);
        Assert.Equal(2f, ball.Velocity.Z, 1e-4f);
    }

    [Fact]
    public void FramesSeeBodiesBetweenTwoStepsAndStepsSeeThemExactly()
    {
        RigidBody ball = AddFloater();
        // 50 m/s is 1 m per step, and four frames of 0.005 s make up a step, so each frame should
        // move on by 0.25 m.
        ball.Velocity = new Vector3(50f, 0f, 0f);
        var witness = new Witness();
        ball.Object.Components.Add(witness);
        for (int i = 0; i < 12; i++) _yard.World.RunFrame(0.005f);
        Assert.Equal(["0", "1", "2"], witness.Steps);
        // Frames lag one step behind: after 0.06 s the body has gone 3 m, but the last frame shows
        // 2. The first three frames come before the even rise and are left out.
        Assert.Equal(["0", "0.25", "0.5", "0.75", "1", "1.25", "1.5", "1.75", "2"], witness.Frames[^9..]);
    }

    [Fact]
    public void CodeMovesBodiesByTheirTransformOrByThatOfTheirParent()
    {
        SceneObject platform = _yard.Add("platform", Vector3.Zero);
        RigidBody rider = AddFloater();
        rider.Object.MoveTo(platform, keepWorldPose: true);
        rider.Velocity = new Vector3(1f, 0f, 0f);
        // Two frames make a step, so the platform also moves in frames that have no step. The 100
        // frames last 1 s, in which the platform carries the rider 1 m along Z while its own speed
        // takes it 1 m along X.
        for (int i = 0; i < 100; i++)
        {
            platform.Transform.Position += new Vector3(0f, 0f, 0.01f);
            _yard.World.RunFrame(0.01f);
        }

        // It is carried along, and loses nothing of its own way.
        Assert.Equal(1f, rider.Position.X, 1e-3f);
        Assert.Equal(1f, rider.Position.Z, 1e-3f);
        Assert.Equal(new Vector3(1f, 0f, 0f), rider.Velocity);

        rider.Transform.Position = new Vector3(7f, 8f, 9f);
        // A frame of 1 ms is meant to bring no step, which would carry the rider on by 0.02 m. The
        // body must take over the place that was written to the transform all the same.
        _yard.World.RunFrame(0.001f);
        Assert.Equal(new Vector3(7f, 8f, 9f), rider.Position);
        Assert.Equal(new Vector3(7f, 8f, 9f), rider.Transform.Position);
    }

    /// <summary>
    /// The turn is written to the transform, but each step then writes to the position of the body.
    /// That must not bring back the rotation from before the turn. Half a turn about Y takes the
    /// forward axis from +Z to -Z.
    /// </summary>
    [Fact]
    public void ABodyThatIsTurnedAsItStartsStaysTurned()
    {
        var starter = new Starter();
        SceneObject thing = _yard.Add("thing", Vector3.Zero, new RigidBody { HasGravity = false }, starter);
        _yard.Run(2);
        Assert.Equal(-1f, thing.Transform.Forward.Z, 1e-4f);
    }

    [Fact]
    public void ABodyWithinAnotherGoesItsOwnWay()
    {
        RigidBody outer = AddFloater(), inner = AddFloater();
        inner.Object.MoveTo(outer.Object, keepWorldPose: true);
        // Both floaters start at the origin, so the inner one is moved clear before the first
        // step. Otherwise their colliders would overlap and push each other off course.
        inner.Transform.Position = new Vector3(0f, 5f, 0f);
        outer.Velocity = new Vector3(3f, 0f, 0f);
        // If the inner body were carried as a child, this spin would swing it round by 1 rad and
        // the outer speed would drag it 3 m along X.
        outer.AngularVelocity = new Vector3(0f, 0f, 1f);
        inner.Velocity = new Vector3(0f, 0f, 2f);
        for (int i = 0; i < 75; i++) _yard.World.RunFrame(1f / 75f);
        // After a frame the transforms show a pose between two steps, so the exact one is asked
        // for before comparing with the travel of a whole second.
        _yard.Physics.ShowExactly();
        Assert.True(Vector3.Distance(new Vector3(0f, 5f, 2f), inner.Transform.Position) < 1e-3f);
        Assert.Equal(3f, outer.Transform.Position.X, 1e-3f);
    }

    /// <summary>
    /// The collider belongs to the kinematic arm, which is itself a child of a moving bike. Its
    /// bounds must follow a change of its local position at once, without a step in between.
    /// </summary>
    [Fact]
    public void AColliderCanBeMovedWithinABodyThatAnotherCarries()
    {
        SceneObject hand = Yard.Thing("hand", Vector3.Zero, new SphereCollider());
        SceneObject arm = Yard.Thing("arm", Vector3.Zero, new RigidBody { IsKinematic = true });
        arm.Children.Add(hand);
        var bike = new RigidBody { HasGravity = false, Velocity = Vector3.UnitX };
        _yard.Add("bike", Vector3.Zero, bike, new SphereCollider()).Children.Add(arm);
        _yard.Run(2);

        hand.Transform.LocalPosition = new Vector3(0f, 5f, 0f);
        Assert.Equal(5f, hand.Get<SphereCollider>()!.WorldBounds.Centre.Y, 0.01f);
    }

    [Fact]
    public void KinematicBodiesGoTheirWayAndTakeOthersAlong()
    {
        var platform = new RigidBody { IsKinematic = true, Velocity = new Vector3(2f, 0f, 0f) };
        _yard.Add("platform", Vector3.Zero, platform, new BoxCollider { Size = new Vector3(20f, 1f, 4f) });
        var crate = new RigidBody();
        // The crate stands just on top of the platform, 0.5 + 0.5 = 1 m up, at rest. Friction has
        // to bring it to 2 m/s, and the length of 20 m leaves room for it to slip meanwhile.
        _yard.Add("crate", new Vector3(0f, 1f, 0f), crate, new BoxCollider());
        _yard.Run(100);
        Assert.Equal(4f, platform.Position.X, 1e-3f);
        Assert.InRange(crate.Velocity.X, 1.95f, 2.05f);
    }

    [Fact]
    public void LockedTurnsLeavePitchFreeAtAnyHeading()
    {
        RigidBody bike = AddFloater();
        bike.Rotation = Rotations.FromEuler(new Vector3(0f, 70f, 0f));
        bike.Locks = MotionLocks.TurnY | MotionLocks.TurnZ | MotionLocks.PositionY;
        bike.HasGravity = true;
        bike.AddTorque(new Vector3(3f, 3f, 3f), ForceMode.VelocityChange);
        _yard.Run(50);
        // The locks hold about the axes of the body itself, so its spin is turned from world axes
        // into its own before it is judged. At a heading of 70° a pure pitch shows up in both the
        // X and the Z of the world.
        Vector3 own = Vector3.Transform(bike.AngularVelocity, Quaternion.Conjugate(bike.Rotation));
        Assert.True(MathF.Abs(own.X) > 0.5f);
        Assert.Equal(0f, own.Y, 1e-4f);
        Assert.Equal(0f, own.Z, 1e-4f);
        // Gravity pulls all the while, so the lock must hold the height exactly, without
        // tolerance.
        Assert.Equal(0f, bike.Position.Y);
    }

    [Theory]
    [InlineData(MotionLocks.PositionX | MotionLocks.PositionZ | MotionLocks.AllTurns)]
    [InlineData(MotionLocks.PositionX | MotionLocks.TurnY | MotionLocks.TurnZ)]
    [InlineData(MotionLocks.All)]
    public void ABodyThatCanHardlyMoveBearsToBeStuckInAWall(MotionLocks locks)
    {
        // The face of the wall is at 0.9 - 0.5 = 0.4, so a ball of radius 0.5 starts 0.1 m deep in
        // it. X is locked in every case, which bars the short way out.
        _yard.Add("wall", new Vector3(0.9f, 0f, 0f), new BoxCollider { Size = new Vector3(1f, 20f, 20f) });
        RigidBody ball = _yard.AddBall("ball", Vector3.Zero);
        ball.Locks = locks;
        _yard.Run(20);
        // Free fall alone covers about 0.82 m in 20 steps. The limit of 1 m allows that, but not
        // being flung away.
        Assert.InRange(ball.Position.Length(), 0f, 1f);
    }

    [Fact]
    public void WhatTheSimulationLosesIsPutBackAndHarmsNobody()
    {
        _yard.AddGround();
        RigidBody lost = _yard.AddBall("lost", new Vector3(0f, 0.5f, 0f));
        // The NaN enters through the contact with the ground, so it arises in the midst of a step
        // and not from a value set on the body.
        lost.ContactHook = static (in ContactPair pair) => pair.Friction = float.NaN;
        RigidBody other = _yard.AddBall("other", new Vector3(3f, 0.5f, 0f));
        lost.AddForce(Vector3.UnitX, ForceMode.VelocityChange);
        _yard.Run(20);
        // This fails for a NaN position too, as no comparison with NaN is true. At 1 m/s the ball
        // would roll 0.4 m at most.
        Assert.True(lost.Position.Length() < 2f);
        Assert.Equal(3f, other.Position.X, 1e-3f);
    }

    [Fact]
    public void CollidersMakeCentreAndInertiaAtTheSizeOfAllAbove()
    {
        var body = new RigidBody { Mass = 12f, HasGravity = false };
        SceneObject parent = _yard.Add("parent", new Vector3(5f, 0f, 0f));
        parent.Transform.LocalScale = new Vector3(2f);
        SceneObject thing = Yard.Thing("thing", Vector3.Zero, body);
        thing.Children.Add(Yard.Thing("part", new Vector3(1f, 0f, 0f), new BoxCollider { Size = new Vector3(1f, 0.5f, 0.5f) }));
        parent.Children.Add(thing);

        // A bar of 2 by 1 by 1 m whose middle lies 2 m to the right: m / 12 (b² + c²) about each axis.
        _yard.Run(1);
        // The parent lies at 5, and its scale doubles the offset of the part from 1 to 2.
        Assert.Equal(new Vector3(7f, 0f, 0f), body.WorldCentreOfMass);
        // With a mass of 12, m / 12 is 1. The inertia is 1 + 1 = 2 about X and 4 + 1 = 5 about Y,
        // so impulses of 2 and 5 both give 1 rad/s.
        body.AddTorque(new Vector3(2f, 5f, 0f), ForceMode.Impulse);
        _yard.Run(1);
        Assert.Equal(1f, body.AngularVelocity.X, 0.01f);
        Assert.Equal(1f, body.AngularVelocity.Y, 0.01f);
    }

    /// <summary>
    /// The boxes meet halfway between whole metres and the mesh tiles at whole metres, so the ball
    /// crosses about 80 seams either way. The two speeds cover 0.3 and 0.6 m per step.
    /// </summary>
    [Theory]
    [InlineData(15f, false)]
    [InlineData(30f, false)]
    [InlineData(15f, true)]
    [InlineData(30f, true)]
    public void ABallRollsSmoothlyOverGroundOfManyPieces(float speed, bool isMesh)
    {
        const int length = 90;
        for (int i = 0; i < length && !isMesh; i++)
        {
            _yard.Add("piece", new Vector3(i, -0.5f, 0f), new BoxCollider { Size = new Vector3(1f, 1f, 4f) });
        }

        if (isMesh) _yard.Add("mesh", Vector3.Zero, new MeshCollider { Mesh = CreateTiles(length) });

        RigidBody ball = _yard.AddBall("ball", new Vector3(1f, 0.35f, 0.3f), 0.35f);
        ball.Velocity = new Vector3(speed, 0f, 0f);
        // Turning about -Z at speed / radius is rolling without slip. Friction then has nothing to
        // even out, and a loss of speed points to the seams.
        ball.AngularVelocity = new Vector3(0f, 0f, -speed / 0.35f);
        ball.AngularDrag = 0f;
        // Stops 10 m before the end, so that the ball is still on the ground when it is judged.
        while (ball.Position.X < length - 10f)
        {
            _yard.Run(1);

            // Fast balls sink in by up to 2 cm, on a single box too. Without care for seams they leap up by half a metre.
            Assert.InRange(ball.Position.Y, 0.327f, 0.355f);
        }

        Assert.Equal(speed, ball.Velocity.X, speed * 0.01f);
    }

    [Fact]
    public void FastThingsDoNotPassThroughThinWallsWhenAskedToTakeCare()
    {
        _yard.Add("wall", new Vector3(20f, 0f, 0f), new BoxCollider { Size = new Vector3(0.05f, 4f, 4f) });
        RigidBody bullet = _yard.AddBall("bullet", Vector3.Zero, 0.1f);
        bullet.HasGravity = false;
        bullet.IsContinuous = true;
        // A step covers 2.8 m, while ball and wall together are only 0.25 m thick. Looking at the
        // places where steps end could therefore miss the wall altogether.
        bullet.Velocity = new Vector3(140f, 0f, 0f);
        _yard.Run(20);
        Assert.True(bullet.Position.X < 20f, $"It is at {bullet.Position.X}.");
    }

    [Fact]
    public void WhatIsBrokenHarmsNobodyElse()
    {
        using var log = new LogListener("mishap");
        RigidBody sound = _yard.AddBall("sound", Vector3.Zero), lost = _yard.AddBall("mishap lost", new Vector3(5f, 0f, 0f));
        var broken = new Mesh("broken");
        broken.Vertices.AddRange([Vector3.Zero, Vector3.UnitX]);
        // Index 2 asks for a third corner, but the mesh has only two.
        broken.Triangles.AddRange([0, 1, 2]);
        _yard.Add("mishap mesh", Vector3.Zero, new MeshCollider { Mesh = broken });
        _yard.Add("empty", Vector3.Zero, new MeshCollider { Mesh = new Mesh() }, new MeshCollider { Mesh = new Mesh(), IsConvex = true });
        lost.Transform.Position = new Vector3(float.NaN);
        lost.AddForce(new Vector3(float.PositiveInfinity, 0f, 0f));
        _yard.Run(25);
        Assert.InRange(sound.Velocity.Y, -5f, -4.5f);
        IEnumerable<string> subjects = log.Entries.Select(static entry => entry.Subject.Split(" (")[0]);
        // The lost body is named twice, having been given a NaN place and an infinite force, and
        // not again in each of the 25 steps. Sorting keeps the test free of the order of the
        // reports.
        Assert.Equal(["mishap lost", "mishap lost", "mishap mesh"], subjects.Order());
    }

    /// <summary>
    /// The six heaps fall at the same time, each in its own yard, so state shared between worlds
    /// could show up as a difference. Positions are compared without tolerance.
    /// </summary>
    [Fact]
    public void TheSameHeapFallsTheSameWay()
    {
        var places = new Vector3[6][];
        Parallel.For(0, places.Length, i => places[i] = DropHeap());
        Assert.All(places, each => Assert.Equal(places[0], each));
    }

    [Fact]
    public void ASteadyStepAllocatesNothing()
    {
        _yard.AddGround().Components.Add(new TouchCounter());
        _yard.Add("zone", Vector3.Zero, new BoxCollider { IsTrigger = true, Size = new Vector3(20f) }, new TouchCounter());
        // Five to a row and four rows, 1.1 m apart, so that balls 1 m across touch the ground but
        // not each other.
        for (int i = 0; i < 20; i++) _yard.AddBall("ball", new Vector3(i % 5 * 1.1f, 0.5f, i / 5 * 1.1f)).AngularDrag = 0f;
        Steady.AllocatesNothing(() =>
        {
            // The torque keeps the balls turning, so that they stay awake and the measured step
            // still has contacts and triggers to report.
            foreach (RigidBody body in _yard.Physics.Bodies) body.AddTorque(new Vector3(0f, 1f, 0f));
            _yard.Run(1);
        });
    }

    public void Dispose() => _yard.Dispose();

    /// <summary>
    /// Places and shapes follow from the index alone, with nothing random, so each call builds the
    /// same heap. The 400 steps are 8 s, time enough to tumble over one another.
    /// </summary>
    private static Vector3[] DropHeap()
    {
        using var yard = new Yard();
        yard.AddGround();
        var bodies = new RigidBody[60];
        for (int i = 0; i < bodies.Length; i++)
        {
            bodies[i] = new RigidBody();
            Collider shape = (i % 3) switch { 0 => new BoxCollider(), 1 => new SphereCollider(), _ => new CapsuleCollider() };
            yard.Add("prop", new Vector3(i % 4 * 0.9f, 1f + i * 0.4f, i % 5 * 0.8f), bodies[i], shape);
        }

        yard.Run(400);
        return Array.ConvertAll(bodies, static body => body.Position);
    }

    /// <summary>
    /// Lays four tiles across, from z = -2 to 2, for each metre of length. Each tile brings its own
    /// four corners, so neighbours meet at a seam without sharing a vertex.
    /// </summary>
    private static Mesh CreateTiles(int length)
    {
        var mesh = new Mesh("tiles");
        for (int i = 0; i < length; i++)
        {
            for (int side = -2; side < 2; side++)
            {
                int first = mesh.Vertices.Count;
                mesh.Vertices.AddRange([new(i, 0f, side), new(i, 0f, side + 1), new(i + 1, 0f, side + 1), new(i + 1, 0f, side)]);
                // This order makes the normals point up: (0, 0, 1) × (1, 0, 1) = (0, 1, 0). Meshes
                // are felt from outside only, so the order of the corners matters.
                mesh.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
            }
        }

        mesh.Apply();
        return mesh;
    }

    /// <summary>
    /// Without gravity and angular drag, a speed or spin that a test sets stays as it is until
    /// something acts on it.
    /// </summary>
    private RigidBody AddFloater()
    {
        RigidBody ball = _yard.AddBall("floater", Vector3.Zero);
        ball.HasGravity = false;
        ball.AngularDrag = 0f;
        return ball;
    }

    /// <summary>
    /// Listens to both kinds of touch, so that reporting them is part of the step whose allocations
    /// are measured.
    /// </summary>
    private sealed class TouchCounter : Component, ITriggerListener, ICollisionListener
    {
        private int _count;

        public void OnTriggerStayed(Collider own, Collider other) => _count++;

        public void OnCollisionStayed(in Collision collision) => _count += collision.Contacts.Length;
    }

    /// <summary>Turns itself round by the transform, and then moves by the body.</summary>
    private sealed class Starter : Component
    {
        protected internal override void OnStart() => Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

        protected internal override void OnPhysicsStep() => Object.Get<RigidBody>()!.Position += new Vector3(0.1f, 0f, 0f);
    }

    /// <summary>
    /// Notes the place the transform shows in steps and in frames separately, as the two are meant
    /// to differ.
    /// </summary>
    private sealed class Witness : Component
    {
        public readonly List<string> Steps = [];
        public readonly List<string> Frames = [];

        protected internal override void OnPhysicsStep() => Steps.Add(Read());

        protected internal override void OnFrame() => Frames.Add(Read());

        /// <summary>
        /// Rounding hides the error of summed floats, and the invariant culture writes "0.25" even
        /// where a comma is usual.
        /// </summary>
        private string Read() => MathF.Round(Transform.Position.X, 3).ToString(System.Globalization.CultureInfo.InvariantCulture);
    }
}
