using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Audio;

/// <summary>Plays sounds, everywhere alike or from where its object stands.</summary>
public sealed class SoundSource : Component
{
    private readonly List<Voice> _oneShots = [];
    private Voice? _main;
    private double _start;
    private float _fade = 1f;
    private float _fadeGoal = 1f;
    private float _fadeSpeed;
    private bool _stopsFaded;

    /// <summary>What <see cref="Play"/> plays.</summary>
    public SoundClip? Clip;

    /// <summary>None stands for the master group.</summary>
    public MixerGroup? Group;

    /// <summary>0 to 1.</summary>
    public float Volume = 1f;

    /// <summary>2 is an octave higher and twice as fast.</summary>
    public float Pitch = 1f;

    public bool IsLooping;

    /// <summary>Plays its clip whenever it is enabled.</summary>
    public bool PlaysWhenEnabled;

    /// <summary>Never gives way to louder sounds, as music.</summary>
    public bool IsImportant;

    /// <summary>0 sounds everywhere alike, 1 comes from where the object stands.</summary>
    public float SpatialBlend;

    /// <summary>Metres from the listener within which it is as loud as it gets.</summary>
    public float MinDistance = 1f;

    /// <summary>Metres from the listener at which it can't be heard any more. In between it fades evenly.</summary>
    public float MaxDistance = 500f;

    /// <summary>Its clip plays, or waits to be loaded. One-shots don't count, nor does a paused one.</summary>
    public bool IsPlaying => _main is { IsPaused: false };

    /// <summary>Seconds into the clip. While nothing plays, the place where the next <see cref="Play"/> begins.</summary>
    public double Time
    {
        get => _main?.Position ?? _start;
        set
        {
            if (_main is null) _start = value;
            else _main.Seek(value);
        }
    }

    /// <summary>Plays its clip, from the start unless <see cref="Time"/> was set. What it was playing ends.</summary>
    /// <param name="delay">Real seconds to wait.</param>
    public void Play(float delay = 0f)
    {
        double start = _main is null ? _start : _main.HasMoved ? _main.Position : 0d;
        Stop(includeOneShots: false);
        if (Clip is null || !IsRunning) return;
        _fade = _fadeGoal = 1f;
        _main = World.Sound.Play(this, Clip, isOneShot: false, 1f, 1f, delay, start);
    }

    /// <summary>Plays a clip once, over all that sounds already. Later changes of volume and pitch don't touch it.</summary>
    public void PlayOneShot(SoundClip clip, float volume = 1f)
    {
        if (IsRunning) _oneShots.Add(World.Sound.Play(this, clip, isOneShot: true, Volume * volume, Pitch, 0d, 0d));
    }

    /// <summary>Holds all that it plays where it is.</summary>
    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Stop() => Stop(includeOneShots: true);

    /// <summary>Changes evenly how loud its clip is heard, beside <see cref="Volume"/>.</summary>
    /// <param name="seconds">Real seconds.</param>
    /// <param name="stops">Stops the clip at the end.</param>
    public void FadeTo(float share, float seconds, bool stops = false)
    {
        if (seconds <= 0f) _fade = share;
        _fadeGoal = share;
        _fadeSpeed = MathF.Abs(share - _fade) / MathF.Max(seconds, 1e-3f);
        _stopsFaded = stops;
        if (_fade == _fadeGoal && stops) Stop(includeOneShots: false);
    }

    protected internal override void OnEnabled()
    {
        if (PlaysWhenEnabled) Play();
    }

    protected internal override void OnDisabled() => Stop();

    internal float Fade(Voice voice, float seconds)
    {
        if (voice != _main || _fade == _fadeGoal) return _fade;
        float step = _fadeSpeed * seconds;
        _fade = MathF.Abs(_fadeGoal - _fade) <= step ? _fadeGoal : _fade + MathF.Sign(_fadeGoal - _fade) * step;
        if (_fade == _fadeGoal && _stopsFaded) Stop(includeOneShots: false);
        return _fade;
    }

    /// <summary>Hears that one of its voices is over.</summary>
    internal void Forget(Voice voice)
    {
        if (voice == _main) _main = null;
        else _oneShots.Remove(voice);
    }

    private void Stop(bool includeOneShots)
    {
        _main?.End();
        _main = null;
        _start = 0d;
        if (!includeOneShots) return;
        foreach (Voice voice in _oneShots) voice.End();
        _oneShots.Clear();
    }

    private void SetPaused(bool isPaused)
    {
        if (_main is not null) _main.IsPaused = isPaused;
        foreach (Voice voice in _oneShots) voice.IsPaused = isPaused;
    }
}
