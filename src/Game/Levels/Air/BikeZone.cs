using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Air;

/// <summary>A place where something else holds for as long as the player's bike is in its trigger colliders.</summary>
public abstract class BikeZone : Component, ITriggerListener
{
    /// <summary>In seconds.</summary>
    protected const float LongestTransition = 3600f;

    private ZoneTriggerTracker? triggerTracker;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (triggerTracker is not null && Helpers.IsBikeBody(other)) triggerTracker.Enter(own, other);
    }

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other)
    {
        if (triggerTracker is not null && Helpers.IsBikeBody(other)) triggerTracker.Exit(own, other);
    }

    protected abstract void Occupied();

    protected abstract void Vacated();

    /// <summary>Whoever overrides it calls this last: from then on it notices bikes.</summary>
    protected override void OnStart() => triggerTracker = new ZoneTriggerTracker(this, Occupied, Vacated);

    /// <summary>Whoever overrides it calls this last.</summary>
    protected override void OnDestroyed() => triggerTracker?.Dispose();
}
