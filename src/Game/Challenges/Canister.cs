/*
 * Each canister works once: when a living bike enters its trigger it switches itself off, plays
 * its effects and raises a static event, so a listener hears of all canisters without holding any.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics;
using Korvalo.Game.Bikes;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Challenges;

/// <summary>Fuel beside the way. Needs a trigger.</summary>
public sealed class Canister : ToggledThing, ITriggerListener
{
    private bool _isCollected;

    public static event Action? CanisterCollected;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        // Checked first and set before anything else, so a second collider of the same bike can't
        // count the canister twice.
        if (_isCollected || Helpers.GetBike(other.Object) is not { IsAlive: true }) return;
        _isCollected = true;
        Object.IsActiveItself = false;
        ObjectPool.Instance?.SetCollectibleEffect(Transform.Position);
        SoundController.Instance?.PlayCanisterCollectedSound();
        Callbacks.Raise(CanisterCollected);
    }
}
