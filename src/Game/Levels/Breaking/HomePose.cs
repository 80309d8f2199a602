using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Breaking;

/// <summary>How a thing of the level stood at first.</summary>
internal sealed class HomePose
{
    private readonly SceneObject? _parent;
    private readonly Vector3 _position;
    private readonly Quaternion _rotation;
    private readonly bool _isLocal;
    private readonly bool _isActive;
    private readonly RigidBody? _body;
    private readonly (float Mass, float Drag, float AngularDrag, MotionLocks Locks, bool IsKinematic, bool HasGravity) _kind;

    /// <param name="isLocal">Its place is the one within its parent, which may move on.</param>
    public HomePose(SceneObject thing, bool isLocal)
    {
        (Thing, _parent, _isLocal, _isActive) = (thing, thing.Parent, isLocal, thing.IsActiveItself);
        (_position, _rotation) = (isLocal ? thing.Transform.LocalPosition : thing.Transform.Position, thing.Transform.Rotation);
        _body = thing.Get<RigidBody>();
        if (_body is not null) _kind = (_body.Mass, _body.LinearDrag, _body.AngularDrag, _body.Locks, _body.IsKinematic, _body.HasGravity);
    }

    public SceneObject Thing { get; }

    public static HomePose[] OfAll(IEnumerable<SceneObject?> things, bool isLocal) =>
        [.. things.Where(static thing => thing.IsAlive()).Select(thing => new HomePose(thing!, isLocal))];

    /// <summary>Puts it back at rest, and where it belonged. A body that it got since is taken from it; its own one is as it was.</summary>
    public void Restore()
    {
        if (!Thing.IsAlive()) return;
        if (Thing.Parent != _parent && _parent?.IsDestroyed != true) Thing.Parent = _parent;
        if (Thing.Get<RigidBody>() is { } body)
        {
            body.Velocity = body.AngularVelocity = Vector3.Zero;
            if (body != _body) body.DestroyNow();
            else (body.Mass, body.LinearDrag, body.AngularDrag, body.Locks, body.IsKinematic, body.HasGravity) = _kind;
        }

        if (_isLocal) Thing.Transform.LocalPosition = _position;
        else Thing.Transform.Position = _position;
        Thing.Transform.Rotation = _rotation;
        Thing.IsActiveItself = _isActive;
    }
}
