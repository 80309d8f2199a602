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

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other) => StartRoutine(Appear());

    protected override void OnStart() => StartRoutine(Appear());

    private IEnumerator Appear()
    {
        yield return Wait.GameSeconds(ActivationDelay);
        Switch(true);
        if (DeactivationDelay <= 0f) yield break;
        yield return Wait.GameSeconds(DeactivationDelay);
        Switch(false);
    }

    private void Switch(bool isOn)
    {
        foreach (SceneObject? thing in ActivatedObjects)
        {
            if (thing.IsAlive()) thing.IsActiveItself = isOn;
        }
    }
}
