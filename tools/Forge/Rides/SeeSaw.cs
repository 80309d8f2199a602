using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>A plank on a trestle that tips under the bike's weight.</summary>
public static class SeeSaw
{
    private const float Thickness = 0.12f;
    private const float Width = 2f;

    /// <summary>Builds one that lies with its near end on the ground.</summary>
    public static RigidBody Build(TrialYard yard, Vector2 foot, float length, float pivotHeight)
    {
        float tilt = MathF.Asin(pivotHeight / (length / 2f)) * Rotations.ToDegrees;
        float reach = length / 2f * MathF.Cos(tilt * Rotations.ToRadians);

        var body = new RigidBody { Mass = 150f, AngularDrag = 1f };
        var plank = new SceneObject("see-saw")
        {
            Layer = Layers.PhysicsObjects,
            Components =
            {
                body,
                new BoxCollider { Size = new Vector3(Width, Thickness, length) },
                new HingeJoint { HasLimits = true, LowestAngle = -tilt, HighestAngle = tilt },
            },
        };
        plank.Transform.Position = new Vector3(0f, foot.Y + pivotHeight + Thickness / 2f, foot.X + reach);
        yard.Scene.Add(plank);

        // The joint takes hold while the plank lies level, so that its limits count from there.
        yard.World.Physics.Step();
        body.Rotation = Rotations.FromEuler(new Vector3(-tilt, 0f, 0f));
        return body;
    }
}
