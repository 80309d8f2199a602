using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Throws riders into the air, as high as it is meant to be whatever pulls them down.</summary>
internal static class Throwing
{
    /// <summary>Metres per second squared that a bike falls with.</summary>
    public static float Fall { get; } = 9.81f + new PhysicsHAXParameters().ExtraFall;

    /// <summary>Metres per second that lead so many metres up.</summary>
    public static float SpeedFor(float height) => MathF.Sqrt(2f * Fall * height);

    /// <summary>Gives a bike another speed. Its direction becomes a part of an object.</summary>
    public static Trigger_AddForceToPlayer Push(SceneObject owner, Vector3 speed)
    {
        var direction = new SceneObject("direction") { Transform = { LocalRotation = Rotations.Look(Vector3.Normalize(speed), Vector3.UnitZ) } };
        owner.Children.Add(direction);
        return new Trigger_AddForceToPlayer
        {
            forceParams =
            {
                ForceDirectionType = AddForceParameters.ForceDirection.CustomTransformForward, CustomForceTransform = direction.Transform,
                ForceMagnitude = speed.Length(), ForceMode = ForceMode.VelocityChange,
            },
        };
    }
}
