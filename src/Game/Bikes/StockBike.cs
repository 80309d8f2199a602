using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Bikes;

/// <summary>
/// The numbers of a plain bike that rides well, put together without its looks. Lengths are metres from the body's origin; the rider's
/// weight is part of the bike's.
/// </summary>
public static class StockBike
{
    private const float SolidBallRadius = 0.31f;

    private static readonly (string Name, Vector3 Place, float Radius)[] RiderParts =
    [
        ("head", new Vector3(0f, 0.95f, 0.05f), 0.16f),
        ("chest", new Vector3(0f, 0.6f, -0.05f), 0.2f),
        ("hands", new Vector3(0f, 0.5f, 0.4f), 0.1f),
    ];

    public static SceneObject Create()
    {
        Wheel front = new(), rear = new();
        SceneObject frame = CreateFrame();
        return new SceneObject("bike")
        {
            Layer = Layers.Bike,
            Components =
            {
                new RigidBody
                {
                    Mass = 250f,

                    // Less resistance to pitching makes for quicker flips that stop later.
                    Inertia = new Vector3(60f, 40f, 40f),

                    // The lower, the less the bike rears under gas and dives under the brakes.
                    CentreOfMass = new Vector3(0f, -0.03f, 0f),
                    LinearDrag = 0.55f,
                    Locks = MotionLocks.PositionX | MotionLocks.TurnY | MotionLocks.TurnZ,
                },
                new BikeController { Wheels = [front, rear], ColliderParent = frame },
                new TrickController(),
            },
            Children =
            {
                frame,
                CreateWheel("front wheel", front, 0.675f),
                CreateWheel("rear wheel", rear, -0.675f),
                RiderParts.Select(part => CreateRiderPart(part.Name, part.Place, part.Radius)),
            },
        };
    }

    /// <summary>Engine and frame: a smooth capsule that lies between the wheels.</summary>
    private static SceneObject CreateFrame() => new("frame")
    {
        Layer = Layers.Bike,
        Components =
        {
            new CapsuleCollider { Centre = new Vector3(0f, -0.05f, 0f), Radius = 0.16f, Height = 1.02f, Direction = CapsuleDirection.Z },
        },
    };

    private static SceneObject CreateWheel(string name, Wheel wheel, float ahead)
    {
        // The solid ball meets only what the suspension's rays can't reach, so it is a little smaller than the tyre.
        var thing = new SceneObject(name) { Layer = Layers.Bike, Components = { new SphereCollider { Radius = SolidBallRadius }, wheel } };
        thing.Transform.LocalPosition = new Vector3(0f, -0.2f, ahead);
        return thing;
    }

    private static SceneObject CreateRiderPart(string name, Vector3 place, float radius)
    {
        var thing = new SceneObject(name)
        {
            Layer = Layers.Bike,
            Components =
            {
                new RigidBody { IsKinematic = true },
                new SphereCollider { Radius = radius, IsTrigger = true },
                new BodyPartCollisionDetector(),
            },
        };
        thing.Transform.LocalPosition = place;
        return thing;
    }
}
