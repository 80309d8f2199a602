/*
 * Lets callers play a sound by enum value without holding the SoundController. Both methods go to
 * its current instance and do nothing while there is none.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Sound;

/// <summary>Plays sounds by their kind.</summary>
public static class SoundControllerWrapper
{
    /// <param name="parent">Has no effect: these sounds are heard everywhere alike.</param>
    /// <param name="position">Has no effect either.</param>
    public static void PlaySFX(
        SoundType soundType, SceneObject? parent = null, Vector3 position = default, float volume = 1f, float pitch = 1f, float delay = 0f)
    {
        if (SoundController.Instance is not { } player) return;
        // A value without a case plays nothing and logs nothing, so a new SoundType needs its own
        // line here.
        switch (soundType)
        {
            // Arguments go by position, volume before pitch, which fits the shortcuts used here.
            // PlayThumpSound takes pitch first, so a case for it would have to swap them.
            case SoundType.Explosion: player.PlayExplosionSound(volume, pitch, delay); break;
            case SoundType.GlassBreak: player.PlayGlassBreakSound(volume, pitch, delay); break;
            case SoundType.PlankBreak: player.PlayPlankBreakSound(volume, pitch, delay); break;
            case SoundType.BoxBreak: player.PlayBoxShatterSound(volume, pitch, delay); break;
            case SoundType.UrnBreak: player.PlayUrnBreakSound(volume, pitch, delay); break;
            case SoundType.Fireworks: player.PlayFireworkSound(volume, pitch, delay); break;
            case SoundType.ChainLinkFence: player.PlayChainLinkFenceSound(volume, pitch, delay); break;
        }
    }

    public static void PlayUISFX(UISoundType soundType, float volume = 1f, float pitch = 1f, float delay = 0f) =>
        SoundController.Instance?.PlayUISound(soundType, volume, pitch, delay);
}
