using System.Collections;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Activating;

/// <summary>Lets things appear a moment after the start, and after each visit to its trigger.</summary>
public sealed class ActivateWithDelay : Component, ITriggerListener
{
    public List<SceneObject?> ActivatedObjects = [];

    /// <summary>In seconds.</summary>
    public float ActivationDelay = 0.1f;

    /// <summary>Seconds that they stay. 0 is for good.</summary>
    public float DeactivationDelay;

    private readonly List<Routine> _visits = [];

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        _visits.RemoveAll(static visit => visit.IsDone);
        _visits.Add(StartRoutine(Appear()));
    }

    protected override void OnStart()
    {
        StartRoutine(Appear());
        LevelController.Instance?.OnCheckpointActivated += ForgetVisits;
    }

    protected override void OnDestroyed() => LevelController.Instance?.OnCheckpointActivated -= ForgetVisits;

    private IEnumerator Appear()
    {
        yield return Wait.GameSeconds(ActivationDelay);
        Switch(true);
        if (DeactivationDelay <= 0f) yield break;
        yield return Wait.GameSeconds(DeactivationDelay);
        Switch(false);
    }

    /// <summary>What still waits belongs to the attempt that is over, and so does what it has shown for a while.</summary>
    private void ForgetVisits()
    {
        if (DeactivationDelay > 0f && _visits.Exists(static visit => !visit.IsDone)) Switch(false);
        foreach (Routine visit in _visits) visit.Stop();
        _visits.Clear();
    }

    private void Switch(bool isOn)
    {
        foreach (SceneObject? thing in ActivatedObjects)
        {
            if (thing.IsAlive()) thing.IsActiveItself = isOn;
        }
    }
}
