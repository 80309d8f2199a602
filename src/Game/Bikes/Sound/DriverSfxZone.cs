using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes.Sound;

/// <summary>Makes the rider shout who comes into its trigger, once until the next respawn.</summary>
public sealed class DriverSfxZone : Component, ITriggerListener
{
    public DriverSFX SFX = DriverSFX.Yeehaw;

    private bool _triggered;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        // In a replay the other rider, who isn't heard, may come first. And nobody cheers who has crashed on the way.
        if (_triggered || Helpers.GetBike(other.Object) is not { IsAlive: true } rider || rider.Object.Get<BikeSoundController>() is not { } bike) return;
        _triggered = true;
        if (SFX == DriverSFX.Yeehaw) bike.PlayYeehawClip();
    }

    protected override void OnStart() => LevelController.Instance?.OnCheckpointActivated += Rearm;

    protected override void OnDestroyed() => LevelController.Instance?.OnCheckpointActivated -= Rearm;

    private void Rearm() => _triggered = false;

    public enum DriverSFX
    {
        Yeehaw = 0,
    }
}
