/*
 * Kills the player's bike when a collider on the bike layer sets it off, and hands over the
 * reason, this transform as the killer and, if wanted, a force. Firings without a collider, such
 * as those at game start, do nothing.
 */
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Ends the ride of a bike that touches it. A trailer may touch it.</summary>
public sealed class Trigger_KillPlayer : Component, ITrigger
{
    public FailReason failReason = FailReason.Unknown;

    /// <summary>Throws the bike away, too.</summary>
    public bool giveForce;

    public AddForceParameters forceParams = new();

    public void Triggered(Collider? other, Triggerable.ActivationType type)
    {
        if (other?.Object.Layer != Layers.Bike || LevelController.Instance?.PlayerBike.OrNull() is not { } bike) return;
        // A trailer's collider can pass the layer check, so its parents are searched to tell it
        // from the bike.
        if (Trailer.IsActive && other.Object.GetInParents<Trailer>() is not null) return;
        bike.KillPlayer(new BikeController.DeathParameters
        {
            FailReason = failReason,
            ForceParameters = giveForce ? forceParams : null,
            KillerTransform = Transform,
        });
    }

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
    }
}
