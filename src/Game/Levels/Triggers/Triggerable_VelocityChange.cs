using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>A sensor that fires the actions on its object when a body's speed changes at once, as when something hits it.</summary>
public sealed class Triggerable_VelocityChange : Component, ITriggerable
{
    /// <summary>The body is the one named below, not that of the same object.</summary>
    public bool customRigidbody;

    public RigidBody? rb;

    /// <summary>Brings the body where there is none yet.</summary>
    public Trigger_Rigidbody? triggerRigidbody;

    /// <summary>Metres per second: a body at rest that is faster a step later fires it.</summary>
    public float minVelocityMagnitude = 3f;

    /// <summary>Can fire anew when the player is back at a checkpoint, and lets the actions undo what they did.</summary>
    public bool resetOnCheckpoint = true;

    public bool triggerOnlyOnce = true;

    private readonly List<ITriggerable> _triggerables = [];
    private TriggerActions? _actions;
    private bool _hasTriggered;

    /// <summary>Squares are compared, so fast bodies fire it by smaller changes.</summary>
    private float _previousSquaredSpeed;

    public void SetTriggered() => _hasTriggered = true;

    protected override void OnWake()
    {
        if (!customRigidbody) rb = Object.Get<RigidBody>();
        if (rb is null && triggerRigidbody is not null) triggerRigidbody.RigidbodyCreated += Watch;
    }

    protected override void OnStart()
    {
        if (LevelController.Instance is { } controller) controller.OnCheckpointActivated += OnCheckpoint;
        _actions = new TriggerActions(Object);
        foreach (Component component in Object.Components)
        {
            if (component is ITriggerable triggerable) _triggerables.Add(triggerable);
        }
    }

    protected override void OnPhysicsStep()
    {
        if ((triggerOnlyOnce && _hasTriggered) || !rb.IsAlive() || rb.IsKinematic) return;
        float squaredSpeed = rb.Velocity.LengthSquared();
        if (MathF.Abs(_previousSquaredSpeed - squaredSpeed) <= minVelocityMagnitude * minVelocityMagnitude)
        {
            _previousSquaredSpeed = squaredSpeed;
            return;
        }

        _previousSquaredSpeed = 0f;
        _hasTriggered = true;
        _actions?.Fire(null, Triggerable.ActivationType.OnEnter);
        foreach (ITriggerable triggerable in _triggerables) triggerable.SetTriggered();
    }

    protected override void OnDestroyed()
    {
        if (LevelController.Instance is { } controller) controller.OnCheckpointActivated -= OnCheckpoint;
        if (triggerRigidbody is not null) triggerRigidbody.RigidbodyCreated -= Watch;
    }

    private void Watch(RigidBody body)
    {
        rb = body;
        triggerRigidbody!.RigidbodyCreated -= Watch;
    }

    private void OnCheckpoint()
    {
        if (resetOnCheckpoint)
        {
            _hasTriggered = false;
            _previousSquaredSpeed = 0f;
        }

        _actions?.OnCheckpoint(resetOnCheckpoint);
    }
}
