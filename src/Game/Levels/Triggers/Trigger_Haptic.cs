/*
 * Plays the chosen pattern at once on every firing, whatever set it off, and has nothing to undo
 * at a checkpoint.
 */
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Shakes the device in the player's hands.</summary>
public sealed class Trigger_Haptic : Component, ITrigger
{
    public HapticPattern HapticPattern;

    public void Triggered(Collider? other, Triggerable.ActivationType type) => HapticManager.Play(HapticPattern);

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
    }
}
