/*
 * Owns one OpenAL device and its context, plays voices on a fixed set of channels and keeps one
 * buffer for each unpacked clip it has started. Starts and settings belong between BeginChanges,
 * which makes the context current and holds changes back, and EndChanges, which releases them and
 * then renders the recording or checks the device. Packed clips are streamed: for speakers a
 * background thread refills them, for a recording the rendering step does. Dispose ends that
 * thread before it frees anything native.
 */
using Korvalo.Engine.Diagnostics;
using Silk.NET.OpenAL;

namespace Korvalo.Engine.Audio.Output;

/// <summary>A sound device, or a recording in place of one, with a fixed number of channels.</summary>
internal sealed unsafe class SoundOutput : IDisposable
{
    private const double SupplyInterval = 0.1d;
    private const double CheckInterval = 1d;

    private readonly Device* _device;
    private readonly Context* _context;
    private readonly SoundRecording? _recording;
    /// <summary>
    /// Voices of the same clip share its buffer. This output listens to a clip's Unloading just as
    /// long as the clip has an entry here.
    /// </summary>
    private readonly Dictionary<SoundClip, uint> _buffers = [];
    private readonly AutoResetEvent _newStream = new(false);
    private readonly Thread? _supplier;
    /// <summary>
    /// Written by Dispose and read by the supplying thread, so it must be volatile for the loop to
    /// see it.
    /// </summary>
    private volatile bool _isClosing;
    private double _untilCheck = CheckInterval;
    private int _deviceChoices;
    /// <summary>
    /// The part of a frame that was too small to render, kept below 1 for the next call.
    /// </summary>
    private double _unrenderedFrames;
    private bool _isSuspended;

    private SoundOutput(Device* device, SoundRecording? recording, int channelCount)
    {
        _device = device;
        _recording = recording;
        _context = CreateContext(device, recording is not null);
        // The channels create their sources and filters in the current context, so it has to be
        // set before the loop.
        OpenAl.SetThreadContext(_context);
        // OpenAL itself makes nothing softer with distance; loudness comes from the gain in each
        // setting.
        OpenAl.Al.DistanceModel(DistanceModel.None);
        Channels = new Channel[channelCount];
        for (int i = 0; i < channelCount; i++) Channels[i] = new Channel();

        // Whoever changes something says so first, and that may be another thread.
        OpenAl.SetThreadContext(null);
        if (recording is not null) return;
        OpenAl.WatchDevices();
        // Read before the first check, so that choices counted for an earlier output don't cause a
        // reopening.
        _deviceChoices = OpenAl.DeviceChoices;
        _supplier = new Thread(SupplyStreams) { IsBackground = true, Name = "Music" };
        _supplier.Start();
    }

    public Channel[] Channels { get; }

    /// <summary>Silences the device and stops all sounds where they are, until it is set back.</summary>
    public bool IsSuspended
    {
        get => _isSuspended;
        set
        {
            if (_isSuspended == value) return;
            _isSuspended = value;
            // A recording has no running device to pause; Record just renders nothing while this
            // is set.
            if (_recording is not null) return;
            if (value) OpenAl.PauseDevice(_device);
            else OpenAl.ResumeDevice(_device);
        }
    }

    /// <summary>The device that the system prefers, or nothing on a machine without one.</summary>
    /// <param name="isRetry">It has been said already that there is none.</param>
    public static SoundOutput? OpenSpeakers(int channelCount, bool isRetry)
    {
        try
        {
            OpenAl.HushSystem();
            Device* device = OpenAl.Contexts.OpenDevice("");
            if (device is not null) return new SoundOutput(device, null, channelCount);
            if (!isRetry) Log.Information("There is no sound device: the game is silent.");
        }
        catch (Exception exception)
        {
            // A library that can't be loaded arrives wrapped in a type initialisation error, so
            // the innermost message is the useful one.
            if (!isRetry) Log.Warning($"The sound library can't be used, so the game is silent: {exception.GetBaseException().Message}");
        }

        return null;
    }

    /// <summary>
    /// Unlike OpenSpeakers it catches nothing: a context that can't be made throws to the caller.
    /// </summary>
    public static SoundOutput OpenRecording(SoundRecording recording, int channelCount) =>
        new(OpenAl.OpenLoopback(null), recording, channelCount);

    /// <summary>Starts a voice on a free channel.</summary>
    public void Start(Channel channel, Voice voice, in ChannelSetting setting)
    {
        // The clip's data must be loaded by now, as the next line relies on it.
        channel.Voice = voice;
        SoundData sound = voice.Clip.Data!;
        if (sound.Packed is not null)
        {
            channel.StartStream(sound, voice.Position, setting);
            // Wakes the supplier, so the new stream needn't wait out the rest of the 0.1 seconds.
            _newStream.Set();
        }
        else
        {
            channel.Start(BufferOf(voice.Clip), sound.Channels == 1, voice.Position, setting);
        }
    }

    /// <summary>All that is set between this and <see cref="EndChanges"/> takes effect at once.</summary>
    public void BeginChanges()
    {
        OpenAl.SetThreadContext(_context);
        OpenAl.DeferUpdates();
    }

    public void EndChanges(float seconds)
    {
        // Comes before rendering, so that a recorded frame already has this round's changes.
        OpenAl.ProcessUpdates();
        if (_recording is not null) Record(seconds);
        else KeepDevice(seconds);
    }

    public void Dispose()
    {
        // The flag is set before the wake-up, so the thread sees it at once. Joining then makes
        // sure that nobody supplies a channel while it is deleted.
        _isClosing = true;
        _newStream.Set();
        _supplier?.Join();

        OpenAl.SetThreadContext(_context);
        // Channels go first, because OpenAL refuses to delete a buffer that a source still holds.
        foreach (Channel channel in Channels) channel.Delete();
        foreach ((SoundClip clip, uint buffer) in _buffers)
        {
            clip.Unloading -= Forget;
            OpenAl.Al.DeleteBuffer(buffer);
        }

        // A context must not be current when it is destroyed.
        OpenAl.SetThreadContext(null);
        OpenAl.Contexts.DestroyContext(_context);
        OpenAl.Contexts.CloseDevice(_device);
        _newStream.Dispose();
    }

    private static Context* CreateContext(Device* device, bool isRecording)
    {
        // Pairs of attribute and value, closed by a 0. A recording also fixes its format, because
        // its samples are rendered straight into a span of floats.
        ReadOnlySpan<int> recorded =
        [
            OpenAl.FormatChannels, OpenAl.StereoChannels, OpenAl.FormatType, OpenAl.FloatType, OpenAl.Frequency, SoundRecording.Rate,
            OpenAl.HrtfAttribute, 0, OpenAl.LimiterAttribute, 1, 0,
        ];
        ReadOnlySpan<int> heard = [OpenAl.HrtfAttribute, 0, OpenAl.LimiterAttribute, 1, 0];
        fixed (int* attributes = isRecording ? recorded : heard)
        {
            Context* context = OpenAl.Contexts.CreateContext(device, attributes);
            if (context is not null) return context;
            // The error belongs to the device, so it is read before closing. The device is closed
            // here because the constructor fails and no Dispose will follow.
            ContextError error = OpenAl.Contexts.GetError(device);
            OpenAl.Contexts.CloseDevice(device);
            throw new InvalidOperationException($"The sound device fails: {error}.");
        }
    }

    private uint BufferOf(SoundClip clip)
    {
        if (_buffers.TryGetValue(clip, out uint known)) return known;

        SoundData data = clip.Data!;
        uint buffer = OpenAl.Al.GenBuffer();
        BufferFormat format = data.Channels == 1 ? BufferFormat.Mono16 : BufferFormat.Stereo16;
        short[] all = clip.TakeSamples();
        // The size is in bytes, two per sample: 1,000 samples make 2,000. OpenAL copies them, so
        // the array is pinned only for this call.
        fixed (short* samples = all) OpenAl.Al.BufferData(buffer, format, samples, all.Length * sizeof(short), data.Rate);
        _buffers.Add(clip, buffer);
        clip.Unloading += Forget;
        return buffer;
    }

    /// <summary>
    /// Runs when a clip unloads, perhaps outside a round of changes, so it sets the context itself.
    /// Voices leave before the buffer they may be using is deleted.
    /// </summary>
    private void Forget(SoundClip clip)
    {
        OpenAl.SetThreadContext(_context);
        foreach (Channel channel in Channels)
        {
            if (channel.Voice?.Clip == clip) channel.Voice.Leave();
        }

        if (_buffers.Remove(clip, out uint buffer)) OpenAl.Al.DeleteBuffer(buffer);
        clip.Unloading -= Forget;
    }

    // A recording is made frame by frame, however long a frame takes, so its streams are supplied in between.
    private void Record(float seconds)
    {
        SupplyAll();
        if (_isSuspended) return;
        // If each call adds 800.6 frames, the first renders 800 and keeps 0.6; the second has
        // 801.2, renders 801 and keeps 0.2. Rounding thus never adds up to a drift.
        _unrenderedFrames += seconds * (double)SoundRecording.Rate;
        int frames = (int)_unrenderedFrames;
        _unrenderedFrames -= frames;
        fixed (float* samples = _recording!.Extend(frames)) OpenAl.RenderSamples(_device, samples, frames);
    }

    // Headphones that are plugged in are meant to be used, and take their device with them when they are pulled out.
    // Go on with the one that the system prefers now.
    private void KeepDevice(float seconds)
    {
        _untilCheck -= seconds;
        if (_untilCheck > 0d) return;
        _untilCheck = CheckInterval;

        int isConnected = 1;
        OpenAl.Contexts.GetContextProperty(_device, (GetContextInteger)OpenAl.Connected, 1, &isConnected);
        if (isConnected != 0 && _deviceChoices == OpenAl.DeviceChoices) return;
        // Noted before reopening, so a choice made meanwhile is caught by the next check. While
        // the device stays disconnected, each check tries again.
        _deviceChoices = OpenAl.DeviceChoices;
        OpenAl.ReopenDevice(_device, null, null);
    }

    private void SupplyStreams()
    {
        OpenAl.SetThreadContext(_context);
        while (!_isClosing)
        {
            SupplyAll();
            // A signal given while streams are being supplied is kept, so this wait then returns
            // at once.
            _newStream.WaitOne(TimeSpan.FromSeconds(SupplyInterval));
        }

        OpenAl.SetThreadContext(null);
    }

    private void SupplyAll()
    {
        foreach (Channel channel in Channels)
        {
            // Held in a local, so that a failure abandons the stream that caused it even if the
            // channel has moved on.
            StreamPlayer? stream = channel.Stream;
            try
            {
                stream?.Supply();
            }
            catch (Exception exception)
            {
                // Caught per channel: one broken file ends only its own stream, and the others are
                // still supplied.
                Log.Exception(exception, channel.Voice?.Clip, "This sound breaks off: its file is broken.");
                stream?.Abandon();
            }
        }
    }
}
