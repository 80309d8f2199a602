using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>A sensor that fires the actions on its object in every physics step, for each thing that is in or at its colliders.</summary>
public sealed class TriggerableStay : Component, ITriggerListener, ICollisionListener, IWheelListener
{
    /// <summary>The layers, one bit each, whose things count.</summary>
    public int mask;

    private TriggerActions? _actions;

    void ITriggerListener.OnTriggerStayed(Collider own, Collider other) => Detect(other);

    void ICollisionListener.OnCollisionStayed(in Collision collision) => Detect(collision.Other);

    void IWheelListener.OnWheelStayed(Collider own, Collider wheel) => Detect(wheel);

    protected override void OnStart()
    {
        _actions = new TriggerActions(Object);
        if (LevelController.Instance is { } controller) controller.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnDestroyed()
    {
        if (LevelController.Instance is { } controller) controller.OnCheckpointActivated -= OnCheckpoint;
    }

    private void Detect(Collider other)
    {
        if (LayerMask.Contains(mask, other.Object.Layer)) _actions?.Fire(other, Triggerable.ActivationType.OnEnter);
    }

    private void OnCheckpoint() => _actions?.OnCheckpoint(resetOnCheckpoint: false);
}
