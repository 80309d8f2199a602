using System.Collections;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Activating;

/// <summary>Lets a thing come and go in turns: from the first on, or where its object has a box, once a bike has come into that.</summary>
public sealed class ToggleObject : Component, ITriggerListener
{
    /// <summary>Seconds before the first turn.</summary>
    public float StartDelayTime;

    /// <summary>In seconds.</summary>
    public float ToggleOnTime = 1f;

    /// <summary>In seconds.</summary>
    public float ToggleOffTime = 1f;

    public SceneObject? toggleObject;

    /// <summary>It goes on when the player comes back. Otherwise it waits for the next bike; without a box, it is over.</summary>
    public bool IgnoreCheckpoint;

    /// <summary>Takes all times from between the two below.</summary>
    public bool RandomizeToggle;

    public float Time1;

    public float Time2;

    private Wait _on = Wait.GameSeconds(0d);
    private Wait _off = Wait.GameSeconds(0d);
    private Routine? _toggling;
    private bool _triggered;
    private bool _isReady;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (!_isReady || _triggered || other.Object.Layer != Layers.Bike || Object.Get<BoxCollider>() is null) return;
        _triggered = true;
        Begin();
    }

    protected override void OnEnabled()
    {
        if (toggleObject == Object) D.LogError("The toggleable object shouldn't be the same object as this!", this);
        _isReady = toggleObject.IsAlive() && ToggleOnTime > 0f && ToggleOffTime > 0f;
        if (!_isReady)
        {
            D.LogError("Set times and object", this);
            return;
        }

        (_on, _off) = (Wait.GameSeconds(ToggleOnTime), Wait.GameSeconds(ToggleOffTime));
        if (!IgnoreCheckpoint) LevelController.Instance?.OnCheckpointActivated += OnCheckpoint;
        if (Object.Get<BoxCollider>() is null) Begin();
    }

    protected override void OnDisabled()
    {
        _toggling?.Stop();
        _triggered = false;
        LevelController.Instance?.OnCheckpointActivated -= OnCheckpoint;
    }

    private void Begin()
    {
        _toggling?.Stop();
        _toggling = StartRoutine(Toggle());
    }

    private IEnumerator Toggle()
    {
        yield return RandomizeToggle ? DrawWait() : Wait.GameSeconds(StartDelayTime);
        while (true)
        {
            Switch(true);
            if (RandomizeToggle) (_on, _off) = (DrawWait(), DrawWait());
            yield return _on;
            Switch(false);
            yield return _off;
        }
    }

    private Wait DrawWait() => Wait.GameSeconds(MathF.Abs(RandomSource.Shared.Between(Time1, Time2)));

    private void OnCheckpoint()
    {
        _toggling?.Stop();
        Switch(false);
        _triggered = false;
    }

    private void Switch(bool isOn)
    {
        if (toggleObject.IsAlive()) toggleObject.IsActiveItself = isOn;
    }
}
