using System.Collections;
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Activating;

/// <summary>A trigger that switches things on and off as a bike comes by, and can send them along with it.</summary>
public sealed class ActivateObject : Component, ITriggerListener
{
    /// <summary>The one that most of the switches below are about.</summary>
    public SceneObject? ActiveObject;

    public List<SceneObject?> ActivateObjects = [];

    public List<SceneObject?> DeactivateObjects = [];

    /// <summary>What the animator of its own object plays then.</summary>
    public string TheAnimationName = "";

    /// <summary>All stays as it is when the player comes back.</summary>
    public bool IgnoreCheckpoint;

    /// <summary>Off for an object that is there at first and then not.</summary>
    public bool ActivateOrNot = true;

    public bool ActivateOnlyOnTrain;

    public bool ActivateOnAnyTrigger;

    /// <summary>A bike that stands in it at the start only counts once the run begins.</summary>
    public bool WaitGameStartBeforeActivation = true;

    public bool ActivateOnCustomLayerMask;

    /// <summary>The layers, one bit each, whose things count then.</summary>
    public int CustomMask;

    /// <summary>How much of the bike's speed the bodies of the object get: 1 for all of it.</summary>
    public float InheritVelocityFromPlayerPercent;

    /// <summary>In seconds.</summary>
    public float TriggerDelayTime;

    /// <summary>What the object strews flies as fast as the bike.</summary>
    public bool AdjustEffectSpeedUsingPlayerSpeed;

    public bool DeactivateAfterExiting;

    private readonly Occupants _inside = new(countsLayersApart: false);
    private readonly List<(SceneObject Thing, Vector3 Position, Quaternion Rotation)> _places = [];
    private readonly List<(RigidBody Body, Vector3 Position, Quaternion Rotation)> _bodies = [];
    private readonly List<Routine> _waiting = [];
    private (Vector3 Position, Quaternion Rotation) _firstPlace;
    private Animator? _animator;
    private bool _doDelayedActivation;
    private bool _hasGivenVelocity;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        bool isBike = other.Object.Layer == Layers.Bike;
        if (isBike) _inside.Enter(own, other);
        if (!Counts(other.Object.Layer)) return;
        if (isBike) _doDelayedActivation = WaitGameStartBeforeActivation && ActiveObject is not null && LevelController.Instance is { GameState: GameState.NotStarted };
        if (!isBike || !_doDelayedActivation) Trigger();
    }

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other)
    {
        if (other.Object.Layer == Layers.Bike && _inside.Leave(own, other) && DeactivateAfterExiting) SwitchMain(false);
    }

    protected override void OnStart()
    {
        if (ActiveObject.IsAlive())
        {
            SwitchMain(!ActivateOrNot);
            _firstPlace = (ActiveObject.Transform.Position, ActiveObject.Transform.Rotation);
            _animator = Object.Get<Animator>();
            _animator?.IsEnabled = false;
            foreach (RigidBody body in ActiveObject.GetAllInChildren<RigidBody>(includeInactive: true))
                _bodies.Add((body, body.Transform.LocalPosition, body.Transform.LocalRotation));
        }

        foreach (SceneObject? thing in ActivateObjects.Concat(DeactivateObjects))
        {
            if (thing.IsAlive()) _places.Add((thing, thing.Transform.LocalPosition, thing.Transform.LocalRotation));
        }

        Switch(ActivateObjects, false);
        if (!IgnoreCheckpoint) LevelController.Instance?.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnDisabled() => SwitchMain(!ActivateOrNot);

    protected override void OnDestroyed() => LevelController.Instance?.OnCheckpointActivated -= OnCheckpoint;

    protected override void OnFrame()
    {
        if (!_doDelayedActivation || LevelController.Instance is not { IsGameRunning: true }) return;
        _doDelayedActivation = false;
        Trigger();
    }

    private static void Switch(List<SceneObject?> things, bool isOn)
    {
        foreach (SceneObject? thing in things)
        {
            if (thing.IsAlive()) thing.IsActiveItself = isOn;
        }
    }

    private void SwitchMain(bool isOn)
    {
        if (ActiveObject.IsAlive()) ActiveObject.IsActiveItself = isOn;
    }

    private bool Counts(int layer)
    {
        if (ActivateOnlyOnTrain) return layer == Layers.Trains;
        bool hasSomething = ActiveObject is not null || ActivateObjects.Count > 0 || DeactivateObjects.Count > 0;
        return (hasSomething && layer == Layers.Bike) || ActivateOnAnyTrigger || (ActivateOnCustomLayerMask && LayerMask.Contains(CustomMask, layer));
    }

    private void Trigger()
    {
        if (TriggerDelayTime <= 0f)
        {
            Activate();
            return;
        }

        _waiting.RemoveAll(static routine => routine.IsDone);
        _waiting.Add(StartRoutine(ActivateLater()));
    }

    private IEnumerator ActivateLater()
    {
        yield return Wait.GameSeconds(TriggerDelayTime);
        Activate();
    }

    private void Activate()
    {
        if (ActiveObject.IsAlive()) ActivateMain(ActiveObject);
        Switch(ActivateObjects, true);
        Switch(DeactivateObjects, false);
    }

    private void ActivateMain(SceneObject main)
    {
        if (AdjustEffectSpeedUsingPlayerSpeed) StrewAsFastAsTheBike(main);
        main.IsActiveItself = ActivateOrNot;
        if (AdjustEffectSpeedUsingPlayerSpeed) StrewAsFastAsTheBike(main.Get<InstantiateOnEnable>()?.Instance);
        if (_animator is { IsEnabled: false })
        {
            _animator.IsEnabled = true;
            _animator.Play(TheAnimationName);
        }

        if (_hasGivenVelocity || MathF.Abs(InheritVelocityFromPlayerPercent) < 0.001f || LevelController.Instance?.PlayerBike is not { } bike) return;
        _hasGivenVelocity = true;
        foreach ((RigidBody body, _, _) in _bodies)
        {
            if (body.IsAlive()) body.Velocity = bike.GetPlayerVelocityVector() * InheritVelocityFromPlayerPercent;
        }
    }

    private static void StrewAsFastAsTheBike(SceneObject? thing)
    {
        if (thing?.Get<ParticleSystem>() is not { } effect || LevelController.Instance?.PlayerBike is not { } bike) return;
        float speed = bike.GetPlayerCurrentSpeed();
        effect.StartSpeed = new VariedNumber(0.8f * speed, 1.2f * speed);
    }

    private void OnCheckpoint()
    {
        // What still waits belongs to the attempt that is over.
        foreach (Routine routine in _waiting) routine.Stop();
        _waiting.Clear();
        _doDelayedActivation = _hasGivenVelocity = false;
        if (_animator is { IsEnabled: true })
        {
            _animator.Rebind();
            _animator.IsEnabled = false;
        }

        // Things take the place where they appear for their own.
        if (ActiveObject.IsAlive()) ActiveObject.Transform.SetPose(_firstPlace.Position, _firstPlace.Rotation);
        GatherBodies();
        foreach ((SceneObject thing, Vector3 position, Quaternion rotation) in _places)
        {
            if (thing.IsAlive()) thing.Transform.SetLocalPose(position, rotation);
        }

        SwitchMain(!ActivateOrNot);
        Switch(ActivateObjects, false);
        Switch(DeactivateObjects, true);
    }

    /// <summary>What has fallen and rolled away would lie about when the object is next seen. What is led by others is their business.</summary>
    private void GatherBodies()
    {
        foreach ((RigidBody body, Vector3 position, Quaternion rotation) in _bodies)
        {
            if (!body.IsAlive() || body.IsKinematic) continue;
            body.Velocity = body.AngularVelocity = Vector3.Zero;
            if (body.Object != ActiveObject) body.Transform.SetLocalPose(position, rotation);
        }
    }
}
