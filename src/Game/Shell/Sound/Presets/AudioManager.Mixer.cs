/*
 * Turns volumes from 0 to 1 into decibels on named mixer parameters, and sets up a low-pass on the
 * master group that can be switched by its type. Setting a volume changes its field and the mixer,
 * while the preferences are written only on saving or resetting. MakeGroups has to run before
 * volumes are loaded or sources are created, because it exposes the parameters and makes the
 * groups that sources are given.
 */
using Korvalo.Engine.Audio;

namespace Korvalo.Game.Shell.Sound.Presets;

/// <content>Volumes, and effects on everything.</content>
public sealed partial class AudioManager
{
    private const string PPVolumeKey_Music = "AudioManager_VolumeMusic";
    private const string PPVolumeKey_SFX = "AudioManager_VolumeSFX";
    private const string MixerVolumeKey_Music = "MusicVolume";
    private const string MixerVolumeKey_SFX = "SfxVolume";
    private const string MixerLowpassCutoffKey_Master = "LowpassMasterCutoff";
    private const float DefaultVolumeMusic = 0.7f;
    private const float DefaultVolumeSFX = 1f;
    private const float Softest = 0.0001f;

    /// <summary>
    /// Static and keyed by the effect's class, so that EnableEffect needs no instance. Until
    /// InitEffects has run it is empty, and EnableEffect only logs an error.
    /// </summary>
    private static readonly Dictionary<Type, AudioManagerEffect> effects = [];

    private MixerGroup musicMixerGroup = null!;
    private MixerGroup sfxMixerGroup = null!;
    private float volumeMusic;
    private float volumeSFX;

    public static float GetSavedMusicVolume() => GameWorld.Current.Preferences.GetFloat(PPVolumeKey_Music, DefaultVolumeMusic);

    public static float GetSavedSFXVolume() => GameWorld.Current.Preferences.GetFloat(PPVolumeKey_SFX, DefaultVolumeSFX);

    public static void SaveMusicVolume(float volume) => GameWorld.Current.Preferences.Set(PPVolumeKey_Music, volume);

    public static void SaveSFXVolume(float volume) => GameWorld.Current.Preferences.Set(PPVolumeKey_SFX, volume);

    public static void EnableEffect<T>(bool enable)
        where T : AudioManagerEffect
    {
        if (effects.TryGetValue(typeof(T), out AudioManagerEffect? effect)) effect.Enable(enable);
        else D.LogError($"Effect {typeof(T).Name} not found in effects");
    }

    public void LoadVolumeSettings()
    {
        SetMusicVolume(GetSavedMusicVolume());
        SetSFXVolume(GetSavedSFXVolume());
    }

    public void SaveVolumeSettings()
    {
        SaveMusicVolume(volumeMusic);
        SaveSFXVolume(volumeSFX);
    }

    public void ResetVolumeSettings()
    {
        SetMusicVolume(DefaultVolumeMusic);
        SetSFXVolume(DefaultVolumeSFX);
        SaveVolumeSettings();
    }

    /// <param name="volume">0 to 1.</param>
    public void SetMusicVolume(float volume) => SetVolume(volumeMusic = volume, MixerVolumeKey_Music);

    /// <param name="volume">0 to 1.</param>
    public void SetSFXVolume(float volume) => SetVolume(volumeSFX = volume, MixerVolumeKey_SFX);

    /// <summary>Silences everything it plays, until it is told otherwise. The volumes stay.</summary>
    public void SetMuteAll(bool mute)
    {
        // Goes to SetVolume directly and leaves the fields alone, so that unmuting brings back the
        // earlier volume, say 0.7.
        SetVolume(mute ? 0f : volumeMusic, MixerVolumeKey_Music);
        SetVolume(mute ? 0f : volumeSFX, MixerVolumeKey_SFX);
    }

    /// <summary>
    /// Zero has no logarithm, so it becomes the mixer's silence. The rest is clamped and converted:
    /// 1 gives 0 dB, 0.5 about -6 dB and Softest -80 dB.
    /// </summary>
    public void SetVolume(float volume, string parameterName) =>
        World.Sound.Mixer.Set(parameterName, volume.ApproximatelyEquals(0f) ? MixerGroup.Silence : 20f * MathF.Log10(Math.Clamp(volume, Softest, 1f)));

    private void MakeGroups()
    {
        Mixer mixer = World.Sound.Mixer;
        // A group that the mixer already has is reused, so a later manager doesn't add a second
        // one under the same name.
        musicMixerGroup = mixer.Find("Described music") ?? mixer.Add("Described music");
        sfxMixerGroup = mixer.Find("Described effects") ?? mixer.Add("Described effects");
        mixer.Expose(MixerVolumeKey_Music, musicMixerGroup, MixerValue.Volume);
        mixer.Expose(MixerVolumeKey_SFX, sfxMixerGroup, MixerValue.Volume);
        mixer.Expose(MixerLowpassCutoffKey_Master, mixer.Master, MixerValue.LowPass);
    }

    private void InitEffects()
    {
        var lowPass = new AudioManagerEffectLowPass(World.Sound.Mixer, MixerLowpassCutoffKey_Master, 1000f, 22000f, 0.5f);
        lowPass.Reset();
        // The dictionary outlives a manager, and Add would throw on a key that an earlier one
        // left.
        effects.Clear();
        effects.Add(typeof(AudioManagerEffectLowPass), lowPass);
    }
}
