/*
 * Relays the beginning of each collision to its event's subscribers, filtered by whether the other
 * side is a trigger.
 */
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Tells others what its object runs into.</summary>
public sealed class ForwardCollision : Component, ICollisionListener
{
    public bool IgnoreTriggers = true;

    public event Action<Collision>? ForwardEvent;

    void ICollisionListener.OnCollisionBegun(in Collision collision)
    {
        // With the flag off, triggers pass too; without subscribers nothing happens.
        if (!IgnoreTriggers || !collision.Other.IsTrigger) ForwardEvent?.Invoke(collision);
    }
}
