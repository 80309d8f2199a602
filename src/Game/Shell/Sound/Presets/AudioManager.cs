using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Shell.Sound.Presets;

/// <summary>
/// Plays sounds as designers describe them, on sources that take turns. It stands beside the game's own player and has volumes of its own.
/// </summary>
public sealed partial class AudioManager : Singleton<AudioManager>
{
    private const int FirstLoop = 1;
    private const float MinDistance = 10f;
    private const float MaxDistance = 30f;

    /// <summary>What whoever has no sounds of his own plays.</summary>
    public SerializableDictionary<AudioPresetType, AudioDataSFX> presets = new();

    private readonly Stack<SoundSource> pool = [];

    /// <summary>Taken out of the pool, in that order.</summary>
    private readonly List<SoundSource> activeSources = [];

    /// <summary>Real seconds since the start at which a sound may be heard again.</summary>
    private readonly Dictionary<AudioDataSFX, double> cooldowns = [];

    private readonly Dictionary<int, SoundSource> sfxLoops = [];
    private int sfxLoopID = FirstLoop;

    /// <returns>Seconds that it takes; 0 if it was heard too lately.</returns>
    /// <inheritdoc cref="AudioDataSFX.Play"/>
    public float PlaySFX(AudioDataSFX data, Vector3? position = null, SceneObject? parent = null, AudioDataSFX.Data? overrideData = null) =>
        CanBePlayed(data) ? GetClipDuration(PlaySfx(data, position, parent, overrideData, isLooping: false)) : 0f;

    /// <returns>A number to stop it by; 0 if it was heard too lately.</returns>
    /// <inheritdoc cref="AudioDataSFX.Play"/>
    public int PlaySFXLoop(AudioDataSFX data, Vector3? position = null, SceneObject? parent = null, AudioDataSFX.Data? overrideData = null)
    {
        if (!CanBePlayed(data)) return 0;
        int id = GetLoopID();
        sfxLoops[id] = PlaySfx(data, position, parent, overrideData, isLooping: true);
        return id;
    }

    public void StopSFXLoop(int id)
    {
        if (sfxLoops.Remove(id, out SoundSource? source)) source.Stop();
    }

    public void StopAllSFXLoops()
    {
        foreach (SoundSource source in sfxLoops.Values) source.Stop();
        sfxLoops.Clear();
    }

    /// <param name="getOverrideData">Changes how it is played this time.</param>
    public float PlayPreset(AudioPresetType type, Vector3? position = null, SceneObject? parent = null, Func<AudioDataSFX, AudioDataSFX.Data>? getOverrideData = null) =>
        PlaySFX(presets[type], position, parent, getOverrideData?.Invoke(presets[type]));

    /// <inheritdoc cref="PlayPreset"/>
    public int PlayPresetLooping(AudioPresetType type, Vector3? position = null, SceneObject? parent = null, Func<AudioDataSFX, AudioDataSFX.Data>? getOverrideData = null) =>
        PlaySFXLoop(presets[type], position, parent, getOverrideData?.Invoke(presets[type]));

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        MakeGroups();
        LoadVolumeSettings();
        CreateMusicSource();
        InitEffects();
    }

    /// <summary>One source a frame comes back: that is soon enough, and costs nothing.</summary>
    protected override void OnLateFrame()
    {
        int ended = activeSources.FindIndex(static source => !source.IsAlive() || !source.IsPlaying);
        if (ended < 0) return;
        SoundSource source = activeSources[ended];
        activeSources.RemoveAt(ended);
        if (!source.IsAlive()) return;
        source.Clip = null;
        source.Object.IsActiveItself = false;
        source.Object.MoveTo(Object, keepWorldPose: false);
        pool.Push(source);
    }

    private static float GetClipDuration(SoundSource source) => (float)(source.Clip?.Length ?? 0d) / MathF.Max(MathF.Abs(source.Pitch), 0.01f);

    private bool CanBePlayed(AudioDataSFX data)
    {
        if (data.MINInterval <= 0f) return true;
        double now = World.Clock.RealTime;
        if (cooldowns.TryGetValue(data, out double next) && now < next) return false;
        cooldowns[data] = now + data.MINInterval;
        return true;
    }

    private SoundSource PlaySfx(AudioDataSFX data, Vector3? position, SceneObject? parent, AudioDataSFX.Data? overrideData, bool isLooping)
    {
        SoundSource source = TakeSource();
        source.Clip = data.Clip;
        source.Volume = overrideData?.Volume ?? data.Volume;
        source.Pitch = overrideData?.Pitch ?? data.Pitch;
        source.SpatialBlend = position is null ? 0f : 1f;
        source.IsLooping = isLooping;
        source.Object.MoveTo(parent ?? Object, keepWorldPose: false);
        source.Transform.Position = position ?? Transform.Position;
        source.Play(data.Delay > 0f ? overrideData?.Delay ?? data.Delay : 0f);
        return source;
    }

    private SoundSource TakeSource()
    {
        SoundSource? source = null;
        while (source is null && pool.TryPop(out SoundSource? resting)) source = resting.IsAlive() ? resting : null;
        source ??= CreateSFXSource();
        source.Object.IsActiveItself = true;
        activeSources.Add(source);
        return source;
    }

    private SoundSource CreateSFXSource()
    {
        var source = new SoundSource { Group = sfxMixerGroup, SpatialBlend = 1f, MinDistance = MinDistance, MaxDistance = MaxDistance };
        Object.Children.Add(new SceneObject("~SFXSource") { Components = { source } });
        return source;
    }

    private int GetLoopID()
    {
        if (sfxLoopID == int.MaxValue) sfxLoopID = FirstLoop;
        return sfxLoopID++;
    }

    public enum MusicFadeType
    {
        Instant = 0,

        /// <summary>The old piece fades out before the new one fades in.</summary>
        FadeOutIn = 1,
    }
}
