using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Pushes the player's bike.</summary>
public sealed class Trigger_AddForceToPlayer : Component, ITrigger
{
    public AddForceParameters forceParams = new();

    public void Triggered(Collider? other, Triggerable.ActivationType type)
    {
        if (other?.Object.Layer != Layers.Bike || LevelController.Instance?.PlayerBike.OrNull() is not { } bike) return;
        bike.Body.AddForce(forceParams.GetForce(bike.Transform, other.Transform), forceParams.ForceMode);
    }

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
    }
}
