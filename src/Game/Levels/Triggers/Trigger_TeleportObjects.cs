using System.Collections;
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Puts the player's bike and other things elsewhere, once a frame at most.</summary>
public sealed class Trigger_TeleportObjects : Component, ITrigger
{
    public bool teleportPlayer = true;

    public List<Transform?> objectsToTeleport = [];

    /// <summary>Where to. Without it they move from where they are.</summary>
    public Transform? teleportPosition;

    /// <summary>Metres from there, along the world's axes.</summary>
    public Vector3 teleportDirection;

    private bool _onCooldown;

    public void Triggered(Collider? other, Triggerable.ActivationType type)
    {
        if (other is null || _onCooldown) return;
        if (teleportPlayer && LevelController.Instance?.PlayerBike.OrNull() is { } bike) MoveBike(bike);
        foreach (Transform? thing in objectsToTeleport)
        {
            if (thing is not null) Move(thing, thing.Position);
        }

        // The other parts of the same bike arrive in this frame, too.
        StartRoutine(CoolDown());
    }

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
    }

    protected override void OnDisabled() => _onCooldown = false;

    private void MoveBike(BikeController bike)
    {
        Move(bike.Holder.Transform, bike.Position);
        if (LevelPath.Instance is { IsInitialized: true } route) route.ForgetEntity(bike.PathTrackingId);
    }

    /// <param name="pivot">The point that arrives at the target.</param>
    private void Move(Transform thing, Vector3 pivot)
    {
        Vector3 way = teleportPosition is null ? Vector3.Zero : teleportPosition.Position - pivot;
        thing.Position += way + teleportDirection;
    }

    private IEnumerator CoolDown()
    {
        _onCooldown = true;
        yield return Wait.EndOfFrame;
        _onCooldown = false;
    }
}
