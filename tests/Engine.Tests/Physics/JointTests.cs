/*
 * Checks that joints hold, limit, drive and break as they are set. AddPlank makes the usual
 * subject, a plank of 10 kg at the origin, which its joint ties to the world as long as no other
 * body is connected. Its weight of 98.1 N is the figure behind most of the expected values. Each
 * test then runs steps of 0.02 s in its own Yard and reads the pose or the state of the joint.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Physics;

public sealed class JointTests : IDisposable
{
    private readonly Yard _yard = new();

    [Fact]
    public void AHingeTurnsWithinItsLimits()
    {
        var hinge = new HingeJoint { Axis = Vector3.UnitZ, Anchor = Vector3.UnitX, HasLimits = true, LowestAngle = -20f, HighestAngle = 20f };
        RigidBody trapdoor = AddPlank(hinge);
        _yard.Run(200);
        // The hinge sits at the right end, with the centre of the plank 1 m to its left. Gravity
        // turns that side down, which is a positive angle about Z, so the upper limit is the one
        // that is reached.
        Assert.Equal(20f, hinge.Angle, 1f);
        Assert.True(Vector3.Distance(Vector3.UnitX, trapdoor.Transform.ToWorldPoint(Vector3.UnitX)) < 0.01f);
    }

    [Fact]
    public void ATrailerHangsOnWhateverItIsHitchedToUntilItIsLetGo()
    {
        var bike = new RigidBody { IsKinematic = true, Velocity = new Vector3(3f, 0f, 0f) };
        _yard.Add("bike", Vector3.Zero, bike, new SphereCollider());
        var hitch = new HingeJoint { Axis = Vector3.UnitZ, Anchor = new Vector3(1f, 0f, 0f) };
        var trailer = new RigidBody { HasGravity = false };
        // The centres are 1.2 m apart and the radii add up to 1 m, so the spheres do not touch and
        // only the hitch can pull the trailer.
        _yard.Add("trailer", new Vector3(-1.2f, 0f, 0f), trailer, new SphereCollider(), hitch);
        hitch.ConnectedBody = bike;
        _yard.Run(100);
        Assert.Equal(1.2f, bike.Position.X - trailer.Position.X, 0.05f);

        hitch.Destroy();
        // This step lets the hitch go while both still run at 3 m/s, so that the faster bike
        // cannot tug at the trailer first.
        _yard.Run(1);
        bike.Velocity = new Vector3(9f, 0f, 0f);
        _yard.Run(50);
        Assert.Equal(3f, trailer.Velocity.X, 0.1f);
    }

    [Fact]
    public void TooMuchPullTearsAJointApart()
    {
        var joint = new FixedJoint { BreakForce = 500f };
        RigidBody plank = AddPlank(joint);
        bool isBroken = false;
        joint.Broke += () => isBroken = true;
        _yard.Run(20);
        // The weight of 98.1 N is far below 500, so the joint must hold at first.
        Assert.Equal((false, 0f), (isBroken, MathF.Round(plank.Position.Y, 2)));

        // Together with the weight this pulls with about 698 N. The force lasts for one step only,
        // which must be enough to break the joint.
        plank.AddForce(new Vector3(0f, -600f, 0f));
        _yard.Run(20);
        Assert.True(isBroken && plank.Position.Y < -0.2f && !joint.IsAlive());
    }

    [Fact]
    public void AJointThatBreaksMayTakeTheOthersOfABridgeWithIt()
    {
        SceneObject bridge = _yard.Add("bridge", Vector3.Zero);
        for (int i = 0; i < 4; i++)
        {
            var joint = new FixedJoint { BreakForce = 1f };
            // The first joint to break switches off the whole bridge, and so the joints of the
            // other planks, while the world may still be busy with them. Each carries 98.1 N
            // against a limit of 1.
            joint.Broke += () => bridge.IsActiveItself = false;
            bridge.Children.Add(Yard.Thing("plank", new Vector3(i * 5f, 0f, 0f), new RigidBody { Mass = 10f }, new BoxCollider(), joint));
        }

        _yard.Run(2);
        Assert.False(bridge.IsActive);
    }

    [Fact]
    public void AJointTakesHoldOnceItsBodyIsThere()
    {
        var joint = new FixedJoint();
        SceneObject plank = _yard.Add("plank", Vector3.Zero, joint);
        // A step runs after each change, so the joint meets every stage: no body at all, a body on
        // some other object, and at last its own.
        _yard.Run(1);
        _yard.Add("another", Vector3.UnitX * 9f, new RigidBody());
        _yard.Run(1);
        plank.Components.Add(new RigidBody());
        _yard.Run(1);
        Assert.True(joint.IsHolding);
    }

    [Fact]
    public void ABodyThatAJointWouldHoldToItselfGoesWithItsObject()
    {
        var joint = new FixedJoint();
        RigidBody plank = AddPlank(joint);
        // Both ends of the joint are now the same body. Destroying its object must still leave
        // nothing behind in the world.
        joint.ConnectedBody = plank;
        _yard.Run(2);
        plank.Object.DestroyNow();
        Assert.Empty(_yard.Physics.Bodies);
    }

    [Fact]
    public void ASpringFloatsAPlankAlongOneAxisAndTiltsItAboutAnother()
    {
        // Ten kilograms on a spring of 1000 N/m sink by a tenth of a metre.
        var joint = new ConfigurableJoint
        {
            XMotion = JointMotion.Locked, YMotion = JointMotion.Limited, ZMotion = JointMotion.Locked,
            AngularXMotion = JointMotion.Locked, AngularYMotion = JointMotion.Locked, AngularZMotion = JointMotion.Limited,
            LinearLimit = new JointLimit(0.5f), AngularZLimit = new JointLimit(5f),
            YDrive = new JointDrive(1000f, 100f), AngularYZDrive = new JointDrive(500f, 50f),
        };
        RigidBody plank = AddPlank(joint);
        _yard.Run(200);
        Assert.Equal(-0.0981f, plank.Position.Y, 0.005f);

        joint.TargetPosition = new Vector3(0f, 0.3f, 0f);
        _yard.Run(200);
        // The spring now pulls towards 0.3, and the weight still takes off 0.0981.
        Assert.Equal(0.2019f, plank.Position.Y, 0.005f);

        // Without the drive nothing bears the weight, so the plank sinks until the linear limit of
        // 0.5 stops it.
        joint.YDrive = new JointDrive();
        _yard.Run(200);
        Assert.Equal(-0.5f, plank.Position.Y, 0.02f);

        for (int i = 0; i < 100; i++)
        {
            // The torque is given anew for each step, as it lasts no longer. Its Y part works
            // against a locked axis and must not turn the plank.
            plank.AddTorque(new Vector3(0f, 30f, 30f));
            _yard.Run(1);
        }

        // 30 N·m against 500 N·m per radian.
        Assert.Equal(3.44f, Vectors.AngleBetween(Vector3.UnitX, plank.Transform.Right), 0.3f);
        // A turn about Y would tip the right axis towards Z.
        Assert.Equal(0f, plank.Transform.Right.Z, 0.02f);
        Assert.Equal(0f, plank.Position.X, 0.01f);
    }

    public void Dispose() => _yard.Dispose();

    private RigidBody AddPlank(Joint joint)
    {
        var plank = new RigidBody { Mass = 10f };
        _yard.Add("plank", Vector3.Zero, plank, new BoxCollider { Size = new Vector3(2f, 0.2f, 1f) }, joint);
        return plank;
    }
}
