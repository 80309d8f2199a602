using System.Collections;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>
/// A sensor that fires the actions on its object when something enters or leaves its colliders, or begins or ceases to touch them.
/// </summary>
public sealed class Triggerable : Component, ITriggerable, ITriggerListener, ICollisionListener, IWheelListener
{
    public ActivationType activationType = ActivationType.OnEnter;

    /// <summary>The layers, one bit each, whose things count.</summary>
    public int mask = LayerMask.Of(Layers.Bike);

    public PlayerActivationType playerActivationType = PlayerActivationType.Always;

    /// <summary>Can fire anew when the player is back at a checkpoint, and lets the actions undo what they did.</summary>
    public bool resetOnCheckpoint = true;

    public bool triggerOnlyOnce = true;

    public bool useDelay;

    /// <summary>Seconds.</summary>
    public float delay = 1f;

    /// <summary>The layers whose things count as one: the first of them enters, the last one leaves.</summary>
    public int groupedLayers = LayerMask.Of(Layers.Bike) | LayerMask.Of(Layers.GhostBikes);

    private readonly Occupants _inside = new(countsLayersApart: true);
    private readonly List<ITriggerable> _triggerables = [];
    private TriggerActions? _actions;
    private Routine? _delayedTrigger;
    private bool _hasTriggered;
    private bool _isFiring;

    public void SetTriggered() => _hasTriggered = true;

    /// <summary>Another sensor's action asks it to fire, whoever is inside.</summary>
    /// <param name="activatorMask">Must share a layer with its own; -1 counts in any case.</param>
    public void OnTriggerActivator(Collider? activator, int activatorMask)
    {
        // Sensors that ask each other in a circle would never end.
        if (_isFiring || (_hasTriggered && triggerOnlyOnce)) return;
        if (activatorMask != LayerMask.All && (activatorMask & mask) == 0) return;
        Accept(activator, 0);
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other) => Detect(own, other, ActivationType.OnEnter);

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other) => Detect(own, other, ActivationType.OnExit);

    void ICollisionListener.OnCollisionBegun(in Collision collision) => Detect(collision.Own, collision.Other, ActivationType.OnEnter);

    void ICollisionListener.OnCollisionEnded(in Collision collision) => Detect(collision.Own, collision.Other, ActivationType.OnExit);

    void IWheelListener.OnWheelCame(Collider own, Collider wheel) => Detect(own, wheel, ActivationType.OnEnter, isRolling: true);

    void IWheelListener.OnWheelLeft(Collider own, Collider wheel) => Detect(own, wheel, ActivationType.OnExit, isRolling: true);

    protected override void OnWake()
    {
        if (!World.IsPlaying) TriggerHelpers.CreateDefaultTrigger(Object);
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

    protected override void OnDestroyed()
    {
        if (LevelController.Instance is { } controller) controller.OnCheckpointActivated -= OnCheckpoint;
    }

    private void Detect(Collider own, Collider other, ActivationType type, bool isRolling = false)
    {
        int layer = other.Object.Layer;
        if (LayerMask.Contains(groupedLayers, layer))
        {
            bool isFirstOrLast = type == ActivationType.OnEnter ? _inside.Enter(own, other, isRolling) : _inside.Leave(own, other, isRolling);
            if (!isFirstOrLast) return;
        }

        if (_hasTriggered && triggerOnlyOnce) return;
        if ((type & activationType) == 0 || !LayerMask.Contains(mask, layer)) return;
        if (layer == Layers.Bike && !DoesPlayerCount()) return;
        Accept(other, type);
    }

    private bool DoesPlayerCount()
    {
        if (playerActivationType == PlayerActivationType.Always) return true;
        if (LevelController.Instance?.PlayerBike.OrNull() is not { } bike) return true;
        return bike.IsAlive == (playerActivationType == PlayerActivationType.OnlyAlive);
    }

    private void Accept(Collider? other, ActivationType type)
    {
        _hasTriggered = true;
        _delayedTrigger?.Stop();
        if (useDelay && delay > 0f) _delayedTrigger = StartRoutine(FireLater(other, type));
        else Fire(other, type);
    }

    private IEnumerator FireLater(Collider? other, ActivationType type)
    {
        yield return Wait.GameSeconds(delay);
        Fire(other, type);
    }

    private void Fire(Collider? other, ActivationType type)
    {
        _isFiring = true;
        _actions?.Fire(other, type);
        _isFiring = false;
        foreach (ITriggerable triggerable in _triggerables) triggerable.SetTriggered();
    }

    private void OnCheckpoint()
    {
        if (resetOnCheckpoint)
        {
            _hasTriggered = false;
            _inside.Clear();
            _delayedTrigger?.Stop();
        }

        _actions?.OnCheckpoint(resetOnCheckpoint);
    }

    /// <summary>What a sensor fires at.</summary>
    [Flags]
    public enum ActivationType
    {
        OnEnter = 1,
        OnExit = 2,
    }

    /// <summary>What the rider must be for the bike to count.</summary>
    public enum PlayerActivationType
    {
        Always = 0,
        OnlyAlive = 1,
        OnlyDead = 2,
    }
}
