using System.Numerics;
using Korvalo.Engine.Physics;

namespace Korvalo.Game.Levels.Platforms;

/// <summary>
/// Moves bodies that nothing can hold up, so that all that stands on them feels how fast they go. Their velocity is that of their own
/// place, wherever their colliders are.
/// </summary>
internal static class BodyDriver
{
    /// <summary>Makes a body that can be driven.</summary>
    public static RigidBody CreateBody() => new()
    {
        IsKinematic = true,
        HasGravity = false,
        IsContinuous = true,
        Mass = 50000f,
        CentreOfMass = Vector3.Zero,
    };

    /// <summary>Lets a body arrive at a pose at the end of the coming physics step.</summary>
    public static void Drive(RigidBody body, Vector3 position, Quaternion rotation)
    {
        body.Velocity = (position - body.Position) / PhysicsWorld.StepTime;

        Quaternion turn = rotation * Quaternion.Conjugate(body.Rotation);
        if (turn.W < 0f) turn = -turn;
        Vector3 axis = new(turn.X, turn.Y, turn.Z);
        float sine = axis.Length();
        float anglePerSine = sine > 1e-7f ? 2f * MathF.Atan2(sine, turn.W) / sine : 2f;
        body.AngularVelocity = axis * (anglePerSine / PhysicsWorld.StepTime);
    }

    /// <summary>Puts a body somewhere at once, at rest.</summary>
    public static void Put(RigidBody body, Vector3 position, Quaternion rotation)
    {
        body.Velocity = Vector3.Zero;
        body.AngularVelocity = Vector3.Zero;
        body.SetPose(position, rotation);
    }
}
