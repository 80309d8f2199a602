/*
 * Fades one named mixer parameter between two fixed values over transitionDuration, with a tween
 * whose id is kept so that a later call can stop it.
 */
using Korvalo.Engine.Audio;

namespace Korvalo.Game.Shell.Sound.Presets;

/// <summary>Muffles the sound, as under water.</summary>
public sealed class AudioManagerEffectLowPass(Mixer audioMixer, string parameterName, float enabledValue, float disabledValue, float transitionDuration) : AudioManagerEffect
{
    private int? id;

    public override void Enable(bool enable)
    {
        GameWorld.Current.Tweens.Cancel(id);
        (float start, float end) = enable ? (disabledValue, enabledValue) : (enabledValue, disabledValue);
        id = GameWorld.Current.Tweens.Run(0f, 1f, transitionDuration, place => audioMixer.Set(parameterName, float.Lerp(start, end, Math.Clamp(place, 0f, 1f)))).Id;
    }

    public override void Reset()
    {
        // Without this, a fade still under way would overwrite the value set below.
        GameWorld.Current.Tweens.Cancel(id);
        audioMixer.Set(parameterName, disabledValue);
    }
}
