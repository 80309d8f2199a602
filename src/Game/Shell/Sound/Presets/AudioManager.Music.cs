/*
 * Plays music on a single looping source, either switching at once or fading through the mixer's
 * music parameter. PlayMusic ends a running fade, restores the volume, then switches or starts the
 * routine, which takes one step a frame and changes the piece halfway. CreateMusicSource needs the
 * mixer groups to exist.
 */
using System.Collections;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Sound.Presets;

/// <content>One piece of music at a time.</content>
public sealed partial class AudioManager
{
    public List<AudioDataMusic> musicData = [];

    private SoundSource musicAudioSource = null!;
    private Routine? _fade;

    /// <summary>Plays the first piece of a kind.</summary>
    /// <param name="fadeDuration">Seconds of game time.</param>
    public void PlayMusic(AudioDataMusic.Type type, MusicFadeType fadeType, float fadeDuration = 2f)
    {
        if (musicData.Find(music => music.MusicType == type) is { } found) PlayMusic(found, fadeType, fadeDuration);
        else D.LogError($"No MusicData found for type {type}");
    }

    /// <inheritdoc cref="PlayMusic(AudioDataMusic.Type, MusicFadeType, float)"/>
    public void PlayMusic(AudioDataMusic data, MusicFadeType fadeType, float fadeDuration = 2f)
    {
        _fade?.Stop();
        // A fade stopped midway leaves the mixer lowered; volumeMusic still holds the full value,
        // because the routine only reads it.
        SetMusicVolume(volumeMusic);
        if (fadeType == MusicFadeType.Instant) PlayMusicInstant(data);
        else if (fadeType == MusicFadeType.FadeOutIn) _fade = StartRoutine(FadeOutInMusicRoutine(data, fadeDuration));
    }

    public void PlayMusicInstant(AudioDataMusic data)
    {
        // The piece's own volume goes on the source; the volume from the settings stays on the
        // mixer group.
        musicAudioSource.Stop();
        (musicAudioSource.Clip, musicAudioSource.Volume) = (data.Clip, data.Volume);
        musicAudioSource.Play();
    }

    private void CreateMusicSource()
    {
        musicAudioSource = new SoundSource { Group = musicMixerGroup, IsLooping = true, IsImportant = true };
        Object.Children.Add(new SceneObject("~MusicSource") { Components = { musicAudioSource } });
    }

    private IEnumerator FadeOutInMusicRoutine(AudioDataMusic data, float fadeDuration)
    {
        // Each loop lasts half the duration: 2 seconds give 1 to the old piece and 1 to the new.
        // At 0 neither loop runs, so nothing is divided by it and the piece changes at once.
        for (float elapsed = 0f; elapsed < fadeDuration / 2f; elapsed += World.Clock.FrameTime)
        {
            SetVolume(volumeMusic * (1f - elapsed / fadeDuration), MixerVolumeKey_Music);
            yield return null;
        }

        PlayMusicInstant(data);
        for (float elapsed = 0f; elapsed < fadeDuration / 2f; elapsed += World.Clock.FrameTime)
        {
            SetVolume(volumeMusic * (elapsed / fadeDuration), MixerVolumeKey_Music);
            yield return null;
        }

        SetVolume(volumeMusic, MixerVolumeKey_Music);
    }
}
