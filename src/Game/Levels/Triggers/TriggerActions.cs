/*
 * Gathers the actions on an object once, when it is built, and passes firings and checkpoint
 * resets on to them in component order.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>The actions on a sensor's object, in their order. One that fails doesn't keep the others from acting.</summary>
internal sealed class TriggerActions
{
    private readonly List<ITrigger> _triggers = [];

    public TriggerActions(SceneObject thing)
    {
        // Components added later are not noticed.
        foreach (Component component in thing.Components)
        {
            if (component is ITrigger trigger) _triggers.Add(trigger);
        }
    }

    public void Fire(Collider? other, Triggerable.ActivationType type)
    {
        foreach (ITrigger trigger in _triggers)
        {
            // An action may have been destroyed since the list was built, even by one before it in
            // this loop.
            if (!trigger.IsAlive()) continue;
            try
            {
                trigger.Triggered(other, type);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, trigger, "The action failed.");
            }
        }
    }

    /// <summary>
    /// Resets reach actions whether or not they have fired, so each must cope with having nothing
    /// pending.
    /// </summary>
    public void OnCheckpoint(bool resetOnCheckpoint)
    {
        foreach (ITrigger trigger in _triggers)
        {
            if (!trigger.IsAlive()) continue;
            try
            {
                trigger.OnCheckpoint(resetOnCheckpoint);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, trigger, "The action could not be reset.");
            }
        }
    }
}
