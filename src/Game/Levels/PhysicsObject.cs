using System.Collections;
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Levels;

/// <summary>
/// A loose thing that bikes push about, and that is back in its place whenever the player is. With a <see cref="ConfigurableJoint"/> on the
/// same object it floats, tips or swings as told here, and can wait, frozen, until a bike touches it.
/// </summary>
public sealed partial class PhysicsObject : Component, ITriggerListener, IBikeTouchListener
{
    public bool WaitForBikeTouch;

    public bool FreezePosition;

    /// <summary>It moves along one axis only.</summary>
    public bool LimitPosition = true;

    public MovingAxisParameters MovingAxis = new();

    public bool FreezeRotation;

    /// <summary>It turns about one axis only.</summary>
    public bool LimitRotation = true;

    public RotationParameters RotationAxis = new();

    /// <summary>The rider dies of touching it.</summary>
    public bool ShouldKillPlayer = true;

    /// <summary>For <see cref="SetValues"/>.</summary>
    public PhysicsObjectType Type = PhysicsObjectType.Floating;

    public bool UseCustomAxis;

    public Axis CustomAxis;

    public SceneObject? AxisPositionTransform;

    private RigidBody? _body;
    private ConfigurableJoint? _joint;
    private (Vector3 Position, Quaternion Rotation) _home;

    public bool DoesObjectKillPlayer() => ShouldKillPlayer;

    /// <summary>Lets it go.</summary>
    public void OnBikeTouch()
    {
        if (_joint is null || _body is not { IsKinematic: true }) return;
        Object.SetTagOfAll(Tags.Untagged);
        _body.IsKinematic = false;
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (WaitForBikeTouch && Helpers.IsBike(other)) OnBikeTouch();
    }

    protected override void OnWake()
    {
        _joint = Object.Get<ConfigurableJoint>();
        _body = _joint is null ? Object.Get<RigidBody>() : Object.GetOrAdd<RigidBody>();
    }

    protected override void OnEnabled()
    {
        _home = (Transform.Position, Transform.Rotation);
        if (_joint is null) return;
        SetUpPhysics(_body!, _joint);
        StartRoutine(MarkWhatIsBuilt());
    }

    protected override void OnStart() => LevelController.Instance?.OnCheckpointActivated += OnCheckpoint;

    protected override void OnDestroyed() => LevelController.Instance?.OnCheckpointActivated -= OnCheckpoint;

    private void OnCheckpoint()
    {
        if (!_body.IsAlive()) return;
        _body.SetPose(_home.Position, _home.Rotation);
        if (_joint is null) _body.Velocity = _body.AngularVelocity = Vector3.Zero;
        else SetUpPhysics(_body, _joint);
    }

    private void SetUpPhysics(RigidBody body, ConfigurableJoint joint)
    {
        (body.IsContinuous, body.IsInterpolated, body.HasGravity, body.IsKinematic) = (true, true, true, false);
        body.Velocity = body.AngularVelocity = Vector3.Zero;
        body.IsKinematic = WaitForBikeTouch;
        SetMotion(joint);
        SetAxes(joint);
        SetTurns(joint);
        Object.SetLayerOfAll(Layers.PhysicsObjects);
        Object.SetTagOfAll(WaitForBikeTouch ? Tags.WaitForBikeTouch : Tags.Untagged);
    }

    /// <summary>Ramps below it grow while the level loads.</summary>
    private IEnumerator MarkWhatIsBuilt()
    {
        List<ICreatable> builders = Object.GetAllInChildren<ICreatable>();
        if (builders.Count == 0) yield break;
        while (builders.Exists(static builder => !builder.IsCreated)) yield return null;

        // A bike may have touched it meanwhile.
        Object.SetLayerOfAll(Layers.PhysicsObjects);
        Object.SetTagOfAll(Object.Tag);
    }

    public enum Axis
    {
        X,
        Y,
        Z,
    }

    /// <summary>The way along which a thing can move.</summary>
    public sealed class MovingAxisParameters
    {
        public Axis Axis = Axis.Y;

        /// <summary>Metres to both sides.</summary>
        public float MoveAmount = 1f;

        /// <summary>It is pulled back to its place.</summary>
        public bool UseSpring;

        /// <summary>In newtons per metre.</summary>
        public float SpringForce = 1000f;
    }

    /// <summary>Numbers to begin with.</summary>
    public enum PhysicsObjectType
    {
        None,

        /// <summary>Falls and rolls as it likes.</summary>
        FreeAfterTouch,

        /// <summary>Bobs and tips a little, as on water.</summary>
        Floating,

        /// <summary>A see-saw that comes back.</summary>
        HingeWithSpring,

        /// <summary>A see-saw that stays as it lies.</summary>
        HingeWithoutSpring,
    }

    /// <summary>Whose directions the axes are.</summary>
    public enum RotatingType
    {
        /// <summary>Those of old levels, which only fit things that were never turned.</summary>
        Legacy,

        /// <summary>The world's.</summary>
        Global,

        /// <summary>The thing's own.</summary>
        Local,
    }

    /// <summary>What a thing can turn about.</summary>
    public sealed class RotationParameters
    {
        public Axis Axis = Axis.X;

        public RotatingType AxisMode;

        /// <summary>It hangs on another point than its own origin.</summary>
        public bool OverrideAnchoredPosition;

        public SceneObject? OverrideAnchoredPositionTransform;

        public bool UseMaxAngle = true;

        /// <summary>Degrees to both sides.</summary>
        public float MaxAngle = 10f;

        /// <summary>It is turned back.</summary>
        public bool UseSpring;

        /// <summary>In newton-metres per radian.</summary>
        public float SpringForce = 1000f;
    }
}
