using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Breaking;

/// <summary>Where a thing of the level stood at first.</summary>
/// <param name="IsLocal">Its place is the one within its parent, which may have moved on.</param>
internal readonly record struct HomePose(SceneObject? Thing, Vector3 Position, Quaternion Rotation, bool IsLocal)
{
    public static HomePose Of(SceneObject? thing, bool isLocal = false) => thing is null
        ? default
        : new HomePose(thing, isLocal ? thing.Transform.LocalPosition : thing.Transform.Position, thing.Transform.Rotation, isLocal);

    /// <summary>Puts it back at rest. A body that it got since is taken from it.</summary>
    public void Restore()
    {
        if (!Thing.IsAlive()) return;
        if (Thing.Get<RigidBody>() is { } body)
        {
            body.Velocity = body.AngularVelocity = Vector3.Zero;
            body.DestroyNow();
        }

        if (IsLocal) Thing.Transform.LocalPosition = Position;
        else Thing.Transform.Position = Position;
        Thing.Transform.Rotation = Rotation;
    }
}
