using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>
/// Sends an object along its spline. If bikes are to ride on it or be pushed by it, its colliders move as a body of their own, and the
/// object shows where that one is.
/// </summary>
public sealed class Trigger_SplineAnimate : Component, ITrigger
{
    private const float LongestWay = 20f;

    /// <summary>It carries a <see cref="SplineFollower"/>. One that starts by itself is left alone by triggers.</summary>
    public SceneObject? SplineAnimateObject;

    public bool usePhysics;

    public bool killsPlayerOnCollision;

    private SplineFollower? _splineAnimate;
    private bool _playOnAwake;
    private RigidBody? _physicsBody;
    private Vector3 _targetPosition;
    private Quaternion _targetRotation;

    public void Triggered(Collider? other, Triggerable.ActivationType type)
    {
        if (!_playOnAwake) _splineAnimate?.Play();
    }

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
        if (_playOnAwake || _splineAnimate is null) return;
        _splineAnimate.Restart();
        RememberTarget();
    }

    /// <summary>Lets the body follow the animation for one physics step.</summary>
    public void UpdatePhysics()
    {
        if (_physicsBody is null || _splineAnimate is not { IsDestroyed: false }) return;
        if (_splineAnimate.IsPlaying)
        {
            _splineAnimate.Advance(PhysicsWorld.StepTime);
            RememberTarget();
        }

        // It doesn't fly back to the start, hitting all that is on the way.
        bool isFar = Vector3.Distance(_physicsBody.Position, _targetPosition) > LongestWay;
        if (isFar) BodyDriver.Put(_physicsBody, _targetPosition, _targetRotation);
        else BodyDriver.Drive(_physicsBody, _targetPosition, _targetRotation);
    }

    protected override void OnEnabled()
    {
        if (_splineAnimate is null) SetUp();
    }

    protected override void OnPhysicsStep() => UpdatePhysics();

    protected override void OnLateFrame()
    {
        if (_physicsBody is null || _splineAnimate is not { IsDestroyed: false }) return;
        _splineAnimate.Transform.SetPose(_physicsBody.Transform.Position, _physicsBody.Transform.Rotation);
    }

    /// <summary>The body stands beside the object, and would stay behind, unseen, in a level that begins anew.</summary>
    protected override void OnDestroyed() => _physicsBody.OrNull()?.Object.DestroyNow();

    private void SetUp()
    {
        if (SplineAnimateObject is null)
        {
            D.LogError("SplineAnimateObject == null", this);
            return;
        }

        if (SplineAnimateObject.Get<SplineFollower>() is not { } follower)
        {
            D.LogError($"{nameof(SplineFollower)} not found on {SplineAnimateObject}, so nothing will move.", this);
            return;
        }

        _splineAnimate = follower;
        _playOnAwake = follower.PlaysOnWake;
        if (killsPlayerOnCollision) MakeDeadly(SplineAnimateObject);
        if (usePhysics) CreatePhysicsBody(SplineAnimateObject);
    }

    private void CreatePhysicsBody(SceneObject animated)
    {
        var copy = new SceneObject(animated.Name + "_PhysicsObject") { IsGenerated = true };
        ColliderCopyUtility.CopyColliders(animated, copy, removeFromSource: true);
        copy.SetLayerOfAll(Layers.PhysicsMovingPlatform);
        if (killsPlayerOnCollision) MakeDeadly(copy);

        _physicsBody = BodyDriver.CreateBody();
        copy.Components.Add(_physicsBody);
        copy.Transform.LocalScale = animated.Transform.LocalScale;
        if (animated.Parent is { } parent) parent.Children.Add(copy);
        else animated.Scene!.Add(copy);

        // From now on it advances with the physics, not with the frames.
        _splineAnimate!.IsEnabled = false;
        _splineAnimate.Restart();
        RememberTarget();
        _physicsBody.SetPose(_targetPosition, _targetRotation);
        if (_playOnAwake) _splineAnimate.Play();
    }

    private void RememberTarget() =>
        (_targetPosition, _targetRotation) = (_splineAnimate!.Transform.Position, _splineAnimate.Transform.Rotation);

    private static void MakeDeadly(SceneObject thing)
    {
        foreach (Collider collider in thing.GetAllInChildren<Collider>(includeInactive: true)) collider.Object.Tag = Tags.Deadly;
    }
}
