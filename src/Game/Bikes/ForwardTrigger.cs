using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Tells others what comes into its trigger.</summary>
public sealed class ForwardTrigger : Component, ITriggerListener
{
    /// <summary>Only solid things count.</summary>
    public bool IgnoreTriggers = true;

    public event Action<Collider>? ForwardEvent;

    /// <summary>Heard after the other one.</summary>
    public event Action<Collider>? OnTrigger;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (IgnoreTriggers && other.IsTrigger) return;
        Callbacks.Raise(ForwardEvent, other, this);
        Callbacks.Raise(OnTrigger, other, this);
    }
}
