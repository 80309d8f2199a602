using Korvalo.Engine.Audio;
using Korvalo.Engine.Storage;

namespace Korvalo.Game.Shell.Sound;

/// <summary>How loud the player wants one kind of sound, from the stored setting to the mixer.</summary>
internal sealed class VolumeSetting(string valueKey, string mutedKey, string parameter)
{
    private const float FullVolume = 100f;
    private const float Default = 50f;
    private const float Softest = 0.0001f;

    /// <summary>What it sets on the mixer, in decibels.</summary>
    public string Parameter => parameter;

    /// <summary>0 to 100, whether it is muted or not.</summary>
    public float Volume => Store.GetFloat(valueKey, Default);

    public bool IsMuted
    {
        get => Store.GetInteger(mutedKey) == 1;
        set
        {
            // Sliders come by here in each frame of a drag, and only a change is worth waiting for the disk.
            int number = value ? 1 : 0;
            if (Store.GetInteger(mutedKey, -1) == number) return;
            Store.Set(mutedKey, number);
            Store.Flush();
        }
    }

    private static Preferences Store => GameWorld.Current.Preferences;

    public void Apply(Mixer mixer)
    {
        if (IsMuted) Mute(mixer, true);
        else SetVolume(mixer, Volume);
    }

    /// <summary>Next to nothing counts as muted.</summary>
    /// <param name="volume">0 to 100.</param>
    public void SetVolume(Mixer mixer, float volume)
    {
        float share = volume / FullVolume;
        bool isSilent = share.ApproximatelyEquals(0f);
        mixer.Set(parameter, isSilent ? MixerGroup.Silence : 20f * MathF.Log10(Math.Clamp(share, Softest, 1f)));
        Store.Set(valueKey, isSilent ? 0f : volume);
        IsMuted = isSilent;
    }

    public void Mute(Mixer mixer, bool isMuted)
    {
        if (isMuted) mixer.Set(parameter, MixerGroup.Silence);
        else SetVolume(mixer, Volume);
        IsMuted = isMuted;
    }
}
