using System.Collections;
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Gulls;

/// <summary>A gull that rests until a bike comes into its trigger, and then flies away until the player is back at a checkpoint. It is built facing backwards.</summary>
public sealed class GullController : Component, ITriggerListener
{
    /// <summary>It minds bikes. Otherwise it stays where it is.</summary>
    public bool IsGroundGull = true;

    public GroundParameters GroundParams = new();

    private Animator? _animator;
    private Vector3 _initPosition;
    private Quaternion _initRotation;
    private bool _hasTriggered;
    private bool _isFlying;
    private float _timer;
    private Vector3 _direction = Vector3.UnitY;
    private Quaternion _targetRotation = Quaternion.Identity;
    private float _velocityFactor = 1f;
    private Routine? _lateTrigger;

    /// <summary>Takes off.</summary>
    public void Trigger()
    {
        _hasTriggered = _isFlying = true;
        _direction = ChooseDirection();
        _targetRotation = Rotations.Look(-_direction);
        SetTrigger("fly");
    }

    /// <summary>Takes off together with others.</summary>
    /// <param name="deltaTime">Seconds of game time until then.</param>
    /// <param name="velocityFactor">How much faster it flies than it would alone.</param>
    public void FloggTrigger(float deltaTime, float velocityFactor)
    {
        _velocityFactor = velocityFactor;
        _lateTrigger?.Stop();
        _lateTrigger = StartRoutine(LateTriggerRoutine(deltaTime));
    }

    /// <summary>Leads its animation on.</summary>
    public void SetTrigger(string trigger) => _animator?.SetTrigger(trigger);

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (IsGroundGull && !_hasTriggered && Helpers.IsBike(other)) Trigger();
    }

    protected override void OnStart()
    {
        (_initPosition, _initRotation) = (Transform.Position, Transform.Rotation);
        _animator = Object.GetInChildren<Animator>();
        LevelController.Instance?.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnDestroyed() => LevelController.Instance?.OnCheckpointActivated -= OnCheckpoint;

    protected override void OnFrame()
    {
        if (!IsGroundGull || !_isFlying) return;
        float time = World.Clock.FrameTime;
        _timer += time;
        float speed = GroundParams.FlyAwaySpeed * _velocityFactor;
        if (_timer < GroundParams.AccelerationTime) speed *= GroundParams.AccelerationCurve.At(_timer / GroundParams.AccelerationTime);
        Quaternion turned = Transform.Rotation.MoveTowards(_targetRotation, GroundParams.RotateSpeed * time);
        Transform.SetPose(Transform.Position + _direction * (speed * time), turned);
    }

    private Vector3 ChooseDirection()
    {
        if (GroundParams is { OverrideFlyAwayDirection: true, FlyAwayDirection: { } chosen }) return chosen.Forward;
        float most = GroundParams.FlyAwayMaxDeltaAngle;
        Quaternion lean = Rotations.About(Vector3.UnitX, Helpers.Random(most));
        return Vector3.Transform(Vector3.UnitY, Rotations.About(Vector3.UnitY, Helpers.Random(most)) * lean);
    }

    private IEnumerator LateTriggerRoutine(float deltaTime)
    {
        yield return Wait.GameSeconds(deltaTime);
        Trigger();
    }

    /// <summary>Sits where it sat, whether it has left or was about to.</summary>
    private void OnCheckpoint()
    {
        _lateTrigger?.Stop();
        _hasTriggered = _isFlying = false;
        _timer = 0f;
        Transform.SetPose(_initPosition, _initRotation);
        SetTrigger("ground");
    }

    /// <summary>How a gull leaves the ground.</summary>
    public sealed class GroundParameters
    {
        /// <summary>It flies where <see cref="FlyAwayDirection"/> points, and not just up.</summary>
        public bool OverrideFlyAwayDirection;

        public Transform? FlyAwayDirection;

        /// <summary>In degrees: how far from straight up it may fly.</summary>
        public float FlyAwayMaxDeltaAngle = 30f;

        /// <summary>In m/s.</summary>
        public float FlyAwaySpeed = 10f;

        /// <summary>Its share of the speed while it accelerates, over the share of that time.</summary>
        public Curve AccelerationCurve = Curve.Linear();

        /// <summary>In seconds.</summary>
        public float AccelerationTime;

        /// <summary>In degrees per second.</summary>
        public float RotateSpeed = 60f;
    }
}
