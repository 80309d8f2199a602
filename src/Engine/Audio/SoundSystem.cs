using System.Numerics;
using Korvalo.Engine.Audio.Output;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Audio;

/// <summary>All that sounds in a world. Without a device everything goes on as if it were heard.</summary>
public sealed class SoundSystem : IDisposable
{
    /// <summary>So many sounds are mixed at a time. Of more, the loudest are heard.</summary>
    public const int ChannelCount = 40;

    /// <summary>A sound takes another's channel only when it is clearly louder, so that two don't cut each other off in turn.</summary>
    private const float Lead = 1.25f;

    /// <summary>What is softer than this share of full volume needs no channel.</summary>
    private const float Inaudible = 1e-4f;

    /// <summary>Seconds until a machine without a sound device is asked again: headphones may have been plugged in meanwhile.</summary>
    private const float RetryInterval = 3f;

    private readonly Picture _picture;
    private readonly List<Voice> _voices = [];
    private SoundOutput? _output;
    private Task<SoundOutput?>? _opening;
    private bool _wantsSpeakers;
    private float _untilRetry;

    internal SoundSystem(Picture picture) => _picture = picture;

    public Mixer Mixer { get; } = new();

    /// <summary>Whose ears hear it; by default those of the first camera that shows on the screen.</summary>
    public Transform? Listener { get; set; }

    /// <summary>True while there is a device, or a recording.</summary>
    public bool IsHeard => _output is not null;

    /// <summary>Stops everything where it is, as while the game is set aside.</summary>
    public bool IsSuspended
    {
        get;
        set
        {
            field = value;
            if (_output is not null) _output.IsSuspended = value;
        }
    }

    /// <summary>Sounds on the machine's own device as soon as that is ready, which may take a while.</summary>
    public void OpenSpeakers()
    {
        bool isRetry = _wantsSpeakers;
        _wantsSpeakers = true;
        _untilRetry = RetryInterval;
        _opening = Task.Run(() => SoundOutput.OpenSpeakers(ChannelCount, isRetry));
    }

    /// <summary>Records from now on what would be heard, frame by frame, in place of sounding.</summary>
    public SoundRecording Record()
    {
        var recording = new SoundRecording();
        Open(SoundOutput.OpenRecording(recording, ChannelCount));
        return recording;
    }

    public void Dispose()
    {
        _opening?.Result?.Dispose();
        Open(null);
    }

    internal Voice Play(SoundSource source, SoundClip clip, bool isOneShot, float volume, float pitch, double delay, double position)
    {
        var voice = new Voice(source, clip, isOneShot, volume, pitch, delay, position);
        _voices.Add(voice);
        return voice;
    }

    internal void Update(float seconds)
    {
        if (_opening is { IsCompleted: true })
        {
            Open(_opening.Result);
            _opening = null;
        }
        else if (_wantsSpeakers && _output is null && _opening is null && (_untilRetry -= seconds) <= 0f)
        {
            OpenSpeakers();
        }

        if (IsSuspended) return;
        _output?.BeginChanges();
        Matrix4x4 toListener = FindListener();
        for (int i = 0; i < _voices.Count; i++)
        {
            Voice voice = _voices[i];
            voice.Advance(seconds);
            if (!voice.IsOver) voice.Refresh(toListener, Mixer.Master, voice.Source.Fade(voice, seconds));
        }

        DropOver();
        if (_output is null) return;
        for (int i = 0; i < _voices.Count; i++) Sound(_voices[i], _output);
        _output.EndChanges(seconds);
    }

    private void Open(SoundOutput? output)
    {
        _output?.BeginChanges();
        foreach (Voice voice in _voices) voice.Leave();
        _output?.Dispose();
        _output = output;
        if (output is not null) output.IsSuspended = IsSuspended;
    }

    private Matrix4x4 FindListener()
    {
        Transform? listener = Listener ?? FindCamera();
        if (listener is null) return Matrix4x4.Identity;
        Matrix4x4 pose = Matrix4x4.CreateFromQuaternion(listener.Rotation);
        pose.Translation = listener.Position;
        return Matrix4x4.Invert(pose, out Matrix4x4 inverse) ? inverse : Matrix4x4.Identity;
    }

    private Transform? FindCamera()
    {
        for (int i = 0; i < _picture.Cameras.Count; i++)
        {
            if (_picture.Cameras[i].Target is null) return _picture.Cameras[i].Transform;
        }

        return null;
    }

    private void Sound(Voice voice, SoundOutput output)
    {
        if (voice.Channel is { } own)
        {
            own.Set(voice.Setting);
            own.SetPaused(voice.IsPaused);
            return;
        }

        if (!voice.IsReady || voice.Importance < Inaudible || FindChannel(output, voice.Importance) is not { } channel) return;
        channel.Voice?.Leave();
        voice.Channel = channel;
        output.Start(channel, voice, voice.Setting);
    }

    private static Channel? FindChannel(SoundOutput output, float importance)
    {
        Channel? weakest = null;
        float least = importance / Lead;
        foreach (Channel channel in output.Channels)
        {
            if (channel.Voice is null) return channel;
            float other = channel.Voice.IsPaused ? 0f : channel.Voice.Importance;
            if (other >= least) continue;
            least = other;
            weakest = channel;
        }

        return weakest;
    }

    private void DropOver()
    {
        int kept = 0;
        for (int i = 0; i < _voices.Count; i++)
        {
            Voice voice = _voices[i];
            if (!voice.IsOver)
            {
                _voices[kept++] = voice;
                continue;
            }

            voice.Leave();
            voice.Source.Forget(voice);
        }

        _voices.RemoveRange(kept, _voices.Count - kept);
    }
}
