using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Sound;

/// <summary>
/// Plays the game's sounds and its music, from the start of the game to its end. Effects take turns on a few sources; things in a
/// level that sound from where they are get sources of their own.
/// </summary>
public partial class SoundController : Component
{
    private const int NumberOfAudioSources = 10;

    /// <summary>Metres from which a sound in the level is silent.</summary>
    private const float EarShot = 500f;

    private readonly SoundSource[] _sfxSources = new SoundSource[NumberOfAudioSources];
    private float[] _risingPitchLastTimes = [];
    private float[] _risingPitchPrevPitches = [];
    private int _audioSourceIndex;

    /// <summary>Things that break, burst and bang, in the order of their shortcuts below.</summary>
    public SoundClip?[] AudioClips = [];

    public static SoundController? Instance { get; private set; }

    /// <summary>All effects, and those of the interface.</summary>
    public MixerGroup? SfxMixer { get; private set; }

    public MixerGroup? MusicMixer { get; private set; }

    public MixerGroup? MasterMixer { get; private set; }

    /// <summary>Engines, within the effects.</summary>
    public MixerGroup? EngineSoundMixer { get; private set; }

    /// <summary>Makes a source that belongs to the caller and ends with its object.</summary>
    /// <param name="parent">Gets the source; without one the player itself does.</param>
    /// <param name="is3dSound">It is heard from where the object is.</param>
    public SoundSource CreateAudioSource(SceneObject? parent = null, SoundClip? clip = null, bool isLooping = false, bool is3dSound = false)
    {
        var source = new SoundSource { Group = SfxMixer, Clip = clip, IsLooping = isLooping };
        if (is3dSound)
        {
            source.SpatialBlend = 1f;
            source.MaxDistance = EarShot;
        }

        (parent ?? Object).Components.Add(source);
        return source;
    }

    /// <summary>Lets a source be heard as an engine.</summary>
    public void SetAudioMixerGroupAsEngineSound(SoundSource source) => source.Group = EngineSoundMixer;

    public void SetEngineMixerGroupPitch(float pitch = 1f) => World.Sound.Mixer.Set(EnginePitch, pitch);

    /// <summary>Ends all effects. Music and the sources of others go on.</summary>
    public void StopAllAudioSources()
    {
        foreach (SoundSource source in _sfxSources) source.Stop();
    }

    /// <summary>Plays a clip over all that sounds already.</summary>
    /// <param name="delay">Seconds of game time.</param>
    public void PlayOneSfxClip(SoundClip? clip, float pitch = 1f, float volume = 1f, float delay = 0f)
    {
        if (clip is null) D.LogError("Trying to play null clip", this);
        else if (delay > 0f) World.Tweens.Call(delay, () => PlayNow(clip, pitch, volume));
        else PlayNow(clip, pitch, volume);
    }

    /// <param name="index">A place in <see cref="AudioClips"/>.</param>
    public void PlayOneSfxClip(int index, float pitch = 1f, float volume = 1f, float delay = 0f) =>
        PlayOneSfxClip(AudioClips.ElementAtOrDefault(index), pitch, volume, delay);

    public void PlaySfxClip(SoundClip? clip, float pitch, float delay) => PlayOneSfxClip(clip, pitch, 1f, delay);

    /// <param name="randomizePitchAmount">How far the pitch may lie from 1.</param>
    public void PlayOneSfxClipWithRandomPitch(SoundClip? clip, float randomizePitchAmount = 0.2f, float volume = 1f) =>
        PlayOneSfxClip(clip, RandomSource.Shared.Between(1f - randomizePitchAmount, 1f + randomizePitchAmount), volume);

    /// <summary>Forgets how high each clip has climbed.</summary>
    public void CreateRisingPitchArrays()
    {
        _risingPitchLastTimes = new float[AudioClips.Length];
        Array.Fill(_risingPitchLastTimes, float.NegativeInfinity);
        _risingPitchPrevPitches = new float[AudioClips.Length];
    }

    /// <summary>Climbs by a step each time, until there is a pause.</summary>
    /// <param name="maxTime">Seconds without the clip after which it starts at the bottom again.</param>
    public void PlayOneSfxClipWithRisingPitch(int index, float startPitch = 1f, float pitchStep = 0.15f, float maxTime = 1f)
    {
        var now = (float)World.Clock.Time;
        bool goesOn = now < _risingPitchLastTimes[index] + maxTime;
        float pitch = goesOn ? _risingPitchPrevPitches[index] + pitchStep : startPitch;
        _risingPitchLastTimes[index] = now;
        _risingPitchPrevPitches[index] = pitch;
        PlayOneSfxClip(index, pitch);
    }

    protected override void OnWake()
    {
        if (Instance.IsAlive())
        {
            Object.Destroy();
            return;
        }

        Instance = this;
        World.Scenes.Keep(Object);
        MakeGroups(World.Sound.Mixer);
        for (int i = 0; i < NumberOfAudioSources; i++) _sfxSources[i] = CreateAudioSource();
        _musicSource = CreateMusicSource(isLooping: true);
        _pieceSource = CreateMusicSource(isLooping: false);
        CreateRisingPitchArrays();
    }

    protected override void OnStart()
    {
        if (Instance != this) return;
        ApplyStoredVolumes();
    }

    protected override void OnFrame() => BringMusicBack();

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    private SoundSource CreateMusicSource(bool isLooping)
    {
        SoundSource source = CreateAudioSource(isLooping: isLooping);
        source.Group = MusicMixer;
        source.IsImportant = true;
        return source;
    }

    private void PlayNow(SoundClip clip, float pitch, float volume)
    {
        SoundSource source = _sfxSources[_audioSourceIndex];
        source.Pitch = pitch;
        source.Volume = volume;
        source.PlayOneShot(clip);
        _audioSourceIndex = (_audioSourceIndex + 1) % NumberOfAudioSources;
    }
}
