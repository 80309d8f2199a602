using System.Numerics;
using Silk.NET.OpenAL;

namespace Korvalo.Engine.Audio.Output;

/// <summary>One of the sounds that the sound device mixes at a time.</summary>
internal sealed unsafe class Channel
{
    /// <summary>The library dampens treble at this pitch, in hertz; other limits are expressed by how much.</summary>
    private const float FilterPitch = 5000f;

    /// <summary>The library sends a sound from ahead to each side at less than its loudness; this gives it back.</summary>
    private const float PanGain = 1.677f;

    private static readonly AL Al = OpenAl.Al;

    private readonly uint _source = Al.GenSource();
    private readonly uint _filter;
    private ChannelSetting _setting;
    private StreamPlayer? _stream;
    private bool _isMono;
    private bool _isPaused;

    public Channel()
    {
        uint filter;
        OpenAl.GenFilters(1, &filter);
        _filter = filter;
        OpenAl.SetFilterInteger(_filter, OpenAl.FilterKind, OpenAl.LowPassFilter);
        Al.SetSourceProperty(_source, SourceBoolean.SourceRelative, true);
        Al.SetSourceProperty(_source, SourceFloat.RolloffFactor, 0f);
        Al.SetSourceProperty(_source, SourceFloat.MaxGain, 4f);

        // The library's own choice takes treble away.
        Al.SetSourceProperty(_source, (SourceInteger)OpenAl.Resampler, OpenAl.FindResampler("Cubic Spline"));
    }

    /// <summary>Who sounds on it, or none while it is free.</summary>
    public Voice? Voice { get; set; }

    public StreamPlayer? Stream => _stream;

    public bool HasEnded => _stream?.HasEnded ?? State == SourceState.Stopped;

    /// <summary>Seconds into the clip.</summary>
    public double Position
    {
        get
        {
            if (_stream is not null) return _stream.Position;
            Al.GetSourceProperty(_source, SourceFloat.SecOffset, out float seconds);
            return seconds;
        }
    }

    private SourceState State
    {
        get
        {
            Al.GetSourceProperty(_source, GetSourceInteger.SourceState, out int state);
            return (SourceState)state;
        }
    }

    public void Start(uint buffer, bool isMono, double position, in ChannelSetting setting)
    {
        _isMono = isMono;
        Al.SetSourceProperty(_source, SourceInteger.Buffer, buffer);
        Apply(setting, isFirst: true);
        if (position > 0d) Al.SetSourceProperty(_source, SourceFloat.SecOffset, (float)position);
        Al.SourcePlay(_source);
    }

    public void StartStream(SoundData sound, double position, in ChannelSetting setting)
    {
        _stream = new StreamPlayer(_source, sound, position);
        _isMono = sound.Channels == 1;
        Apply(setting, isFirst: true);
    }

    public void Set(in ChannelSetting setting)
    {
        if (setting != _setting) Apply(setting, isFirst: false);
    }

    public void SetPaused(bool isPaused)
    {
        if (_isPaused == isPaused) return;
        _isPaused = isPaused;
        if (_stream is not null) _stream.IsPaused = isPaused;
        if (isPaused) Al.SourcePause(_source);
        else if (State == SourceState.Paused) Al.SourcePlay(_source);
    }

    public void Stop()
    {
        _stream?.Dispose();
        _stream = null;
        _isPaused = false;
        Al.SourceRewind(_source);
        Al.SetSourceProperty(_source, SourceInteger.Buffer, 0u);
        Voice = null;
    }

    public void Delete()
    {
        Stop();
        Al.DeleteSource(_source);
        uint filter = _filter;
        OpenAl.DeleteFilters(1, &filter);
    }

    private void Apply(in ChannelSetting setting, bool isFirst)
    {
        if (isFirst || setting.Gain != _setting.Gain || setting.Direction != _setting.Direction) SetGain(setting);
        if (isFirst || setting.Pitch != _setting.Pitch) Al.SetSourceProperty(_source, SourceFloat.Pitch, setting.Pitch);
        if (isFirst || setting.Direction != _setting.Direction) Place(setting.Direction);
        if (isFirst || setting.LowPass != _setting.LowPass) Dampen(setting.LowPass);
        if (isFirst || setting.IsLooping != _setting.IsLooping) Loop(setting.IsLooping);
        _setting = setting;
    }

    private void Loop(bool isLooping)
    {
        Al.SetSourceProperty(_source, SourceBoolean.Looping, isLooping && _stream is null);
        if (_stream is not null) _stream.IsLooping = isLooping;
    }

    // A sound is as loud from ahead as it is everywhere, and in one channel as in two.
    private void SetGain(in ChannelSetting setting)
    {
        float share = _isMono ? PanGain : setting.Direction != Vector3.Zero ? PanGain * 0.5f : 1f;
        Al.SetSourceProperty(_source, SourceFloat.Gain, setting.Gain * share);
    }

    private void Place(Vector3 direction)
    {
        bool isSpatial = direction != Vector3.Zero;
        Al.SetSourceProperty(_source, (SourceInteger)OpenAl.Spatialize, isSpatial ? 1 : 0);
        Al.SetSourceProperty(_source, (SourceInteger)OpenAl.DirectChannels, isSpatial ? 0 : 1);
        Al.SetSourceProperty(_source, SourceVector3.Position, direction.X, direction.Y, -direction.Z);
    }

    private void Dampen(float lowPass)
    {
        // What a filter of the second order with this limit would leave of the library's pitch.
        float ratio = FilterPitch / MathF.Max(lowPass, 10f);
        float treble = lowPass >= MixerGroup.OpenFilter ? 1f : 1f / MathF.Sqrt(1f + ratio * ratio * ratio * ratio);
        OpenAl.SetFilterFloat(_filter, OpenAl.LowPassHighGain, treble);
        Al.SetSourceProperty(_source, (SourceInteger)OpenAl.DirectFilter, treble < 1f ? _filter : 0u);
    }
}
