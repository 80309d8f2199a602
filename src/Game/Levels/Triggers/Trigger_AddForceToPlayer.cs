using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Pushes the player's bike.</summary>
public sealed class Trigger_AddForceToPlayer : Component, ITrigger
{
    public AddForceParameters forceParams = new();

    /// <summary>Metres per second. Who comes faster, or flies in, is slowed down to that first, and so pushed like the others.</summary>
    public float fastest = float.PositiveInfinity;

    public void Triggered(Collider? other, Triggerable.ActivationType type)
    {
        if (other?.Object.Layer != Layers.Bike || LevelController.Instance?.PlayerBike.OrNull() is not { } bike) return;
        if (bike.Velocity.Length() > fastest) bike.Body.Velocity = (bike.Velocity with { Y = 0f }).ToDirection() * fastest;
        bike.Body.AddForce(forceParams.GetForce(bike.Transform, other.Transform), forceParams.ForceMode);
    }

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
    }
}
