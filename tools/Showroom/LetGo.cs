using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Showroom;

/// <summary>Frees a body that was held in the air as soon as a bike comes into its trigger.</summary>
public sealed class LetGo : Component, ITriggerListener
{
    [NotStored]
    public RigidBody? Held;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (Held is not null && other.Object.GetInParents<BikeController>() is not null) Held.IsKinematic = false;
    }

    protected override void OnStart()
    {
        if (Held is not null) Held.IsKinematic = true;
    }
}
