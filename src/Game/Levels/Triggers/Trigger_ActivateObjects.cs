/*
 * Switches two lists of objects and two of components to one state on firing and back to the other
 * at a resetting checkpoint. OnWake notes the local poses and sets the untriggered state;
 * Triggered then flips all four lists through delayHandler, and OnCheckpoint drops what still
 * waits there before it restores anything. SwitchObjects and SwitchComponents serve both
 * directions, so isTriggered alone decides which list is on.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Switches objects and single components on and off.</summary>
public sealed class Trigger_ActivateObjects : Component, ITrigger
{
    /// <summary>Off until this is triggered.</summary>
    public List<SceneObject?> activateObjects = [];

    /// <summary>On until this is triggered.</summary>
    public List<SceneObject?> deactivateObjects = [];

    /// <summary>Off until this is triggered.</summary>
    public List<Component?> activateComponents = [];

    /// <summary>On until this is triggered.</summary>
    public List<Component?> deactivateComponents = [];

    public DelayHandler delayHandler = new();

    /// <summary>Where the objects stood at first, within their parents.</summary>
    private readonly List<(SceneObject Thing, Vector3 Position, Quaternion Rotation)> _places = [];

    public void Triggered(Collider? other, Triggerable.ActivationType type) => delayHandler.Invoke(() =>
    {
        SwitchObjects(isTriggered: true);
        SwitchComponents(isTriggered: true);
    });

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
        delayHandler.Reset();
        // Without a reset, whatever has been switched stays switched; only a pending delay is
        // dropped.
        if (!resetOnCheckpoint) return;
        foreach ((SceneObject thing, Vector3 position, Quaternion rotation) in _places) thing.Transform.SetLocalPose(position, rotation);
        SwitchObjects(isTriggered: false);
        SwitchComponents(isTriggered: false);
    }

    protected override void OnWake()
    {
        // Poses are noted before anything is switched, and only here, so each reset returns to the
        // same place however far a thing has moved since. Null entries are skipped.
        foreach (SceneObject? thing in activateObjects.Concat(deactivateObjects))
        {
            if (thing is not null) _places.Add((thing, thing.Transform.LocalPosition, thing.Transform.LocalRotation));
        }

        foreach (SceneObject? thing in activateObjects) thing?.IsActiveItself = false;

        // From now on they begin when they are told to, not when they wake.
        foreach (Component? component in activateComponents) (component as ParticleSystem)?.PlaysAtOnce = false;
        SwitchComponents(isTriggered: false);
    }

    protected override void OnDestroyed() => delayHandler.Dispose();

    private void SwitchObjects(bool isTriggered)
    {
        foreach (SceneObject? thing in activateObjects) thing?.IsActiveItself = isTriggered;
        // This loop runs second, so an object in both lists ends up inactive when triggered and
        // active after a reset.
        foreach (SceneObject? thing in deactivateObjects) thing?.IsActiveItself = !isTriggered;
    }

    private void SwitchComponents(bool isTriggered)
    {
        foreach (Component? component in activateComponents) Switch(component, isTriggered);
        foreach (Component? component in deactivateComponents) Switch(component, !isTriggered);
    }

    private static void Switch(Component? component, bool isOn)
    {
        if (component is ParticleSystem system)
        {
            // Particle systems are played and stopped instead of enabled. Stopping also clears the
            // particles in the air, and one that already plays is not started again.
            if (!isOn) system.Stop(clears: true);
            else if (!system.IsPlaying) system.Play();
        }
        else if (component is not (null or RigidBody or Joint))
        {
            component.IsEnabled = isOn;
        }
    }
}
