/*
 * Connects the player's volume and mute choices with the mixer. Music and Effects each pair their
 * stored keys with a mixer parameter, and the volume and mute methods go through them to both the
 * store and the mixer. MakeGroups ties those parameter names to groups, so it runs in OnWake,
 * before ApplyStoredVolumes sets them in OnStart.
 */
using Korvalo.Engine.Audio;

namespace Korvalo.Game.Shell.Sound;

public partial class SoundController
{
    private const string MainVolume = "mainVol";
    private const string EnginePitch = "EnginePitch";

    private static readonly VolumeSetting Music = new("musicValue", "musicIsMuted", "MusicMuteVolume");
    private static readonly VolumeSetting Effects = new("soundFxValue", "soundFxIsMuted", "SoundFxMuteVolume");

    /// <summary>Decibels that make the game about as loud as others while both sliders stand in the middle.</summary>
    public float Lift;

    public static bool GetMusicIsMutedFromPlayerPrefs() => Music.IsMuted;

    public static bool GetSoundFxIsMutedFromPlayerPrefs() => Effects.IsMuted;

    /// <summary>0 to 100.</summary>
    public static float GetMusicVolume() => Music.Volume;

    /// <summary>0 to 100.</summary>
    public static float GetSFXVolume() => Effects.Volume;

    /// <summary>
    /// Changes only the stored flag; the mixer keeps its level until MuteMusic or SetMusicVolume
    /// sets one.
    /// </summary>
    public void SetMusicIsMutedFromPlayerPrefs(bool isMuted) => Music.IsMuted = isMuted;

    public void SetSoundFxIsMutedFromPlayerPrefs(bool isMuted) => Effects.IsMuted = isMuted;

    /// <param name="volume">0 to 100.</param>
    public void SetMusicVolume(float volume) => Music.SetVolume(World.Sound.Mixer, volume);

    /// <param name="volume">0 to 100.</param>
    public void SetSFXVolume(float volume) => Effects.SetVolume(World.Sound.Mixer, volume);

    public void MuteMusic(bool isMuted) => Music.Mute(World.Sound.Mixer, isMuted);

    public void MuteSoundFx(bool isMuted) => Effects.Mute(World.Sound.Mixer, isMuted);

    /// <summary>
    /// Stores nothing and acts on the master group, so the separate settings for music and effects
    /// stay as they are underneath.
    /// </summary>
    public void MuteAllAudio(bool isMuted) => World.Sound.Mixer.Set(MainVolume, isMuted ? MixerGroup.Silence : 0f);

    /// <summary>Takes the groups that are there already where the player itself is made anew.</summary>
    private void MakeGroups(Mixer mixer)
    {
        MasterMixer = mixer.Master;
        MixerGroup lifted = mixer.Find("Lifted") ?? mixer.Add("Lifted");
        // Set outside the lookup, so a group that was there already takes this player's Lift too.
        lifted.Volume = Lift;
        MusicMixer = mixer.Find("Music") ?? mixer.Add("Music", lifted);
        SfxMixer = mixer.Find("Effects") ?? mixer.Add("Effects", lifted);
        EngineSoundMixer = mixer.Find("Engines") ?? mixer.Add("Engines", SfxMixer);
        mixer.Expose(MainVolume, MasterMixer, MixerValue.Volume);
        mixer.Expose(EnginePitch, EngineSoundMixer, MixerValue.Pitch);
        mixer.Expose(Music.Parameter, MusicMixer, MixerValue.Volume);
        mixer.Expose(Effects.Parameter, SfxMixer, MixerValue.Volume);
    }

    private void ApplyStoredVolumes()
    {
        // Unmuted, the default volume of 50 becomes 20 times log10(0.5), about -6 decibels. A
        // stored mute gives silence instead and leaves the stored volume alone.
        Music.Apply(World.Sound.Mixer);
        Effects.Apply(World.Sound.Mixer);
    }
}
