/*
 * Plays one sound at its object when fired, after the delay handler's wait and no more often than
 * coolDown allows. A checkpoint drops a sound that still waits.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Plays a sound.</summary>
public sealed class Trigger_SFX : SFXBase, ITrigger
{
    public SoundType type;

    public void Triggered(Collider? other, Triggerable.ActivationType activationType) => delayHandler.Invoke(Play);

    public void OnCheckpoint(bool resetOnCheckpoint) => delayHandler.Reset();

    private void Play()
    {
        if (!World.IsPlaying)
        {
            D.LogWarning("Sound can only be played in play mode due to Singleton restrictions.", this);
            return;
        }

        // Only a sound that plays moves lastPlayTime: with a coolDown of 2 and a play at 10, a
        // request at 11 is dropped and one at 12 plays.
        if (World.Clock.Time - lastPlayTime < coolDown) return;
        SoundControllerWrapper.PlaySFX(type, Object, Vector3.Zero, volume, GetPitch());
        lastPlayTime = World.Clock.Time;
    }
}
