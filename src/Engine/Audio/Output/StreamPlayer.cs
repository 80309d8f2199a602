using Silk.NET.OpenAL;

namespace Korvalo.Engine.Audio.Output;

/// <summary>Supplies a source with a sound that is unpacked while it plays. Only <see cref="Supply"/> runs on another thread.</summary>
internal sealed unsafe class StreamPlayer : IDisposable
{
    private const int BufferCount = 6;
    private const double BufferSeconds = 0.25d;

    private static readonly AL Al = OpenAl.Al;

    private readonly Lock _gate = new();
    private readonly uint _source;
    private readonly SoundData _sound;
    private readonly double _start;
    private readonly uint[] _spare = new uint[BufferCount];
    private readonly Queue<int> _queuedFrames = new(BufferCount);
    private int _spareCount = BufferCount;
    private long _playedFrames;
    private bool _isDisposed;
    private volatile bool _hasReachedEnd;
    private volatile bool _isPaused;
    private volatile bool _isLooping;

    // Made and read by the thread that supplies, since opening a file takes longer than a frame has.
    private OggStream? _stream;
    private short[] _samples = [];

    /// <param name="start">Seconds into the sound.</param>
    public StreamPlayer(uint source, SoundData sound, double start)
    {
        _source = source;
        _sound = sound;
        _start = start;
        fixed (uint* buffers = _spare) Al.GenBuffers(BufferCount, buffers);
    }

    public bool IsLooping
    {
        get => _isLooping;
        set => _isLooping = value;
    }

    public bool IsPaused
    {
        get => _isPaused;
        set => _isPaused = value;
    }

    public bool HasEnded
    {
        get
        {
            lock (_gate)
            {
                if (!_hasReachedEnd) return false;
                TakeBack();
                return _queuedFrames.Count == 0;
            }
        }
    }

    public double Position
    {
        get
        {
            lock (_gate)
            {
                Al.GetSourceProperty(_source, GetSourceInteger.SampleOffset, out int offset);
                return (_start + (_playedFrames + offset) / (double)_sound.Rate) % Math.Max(_sound.Seconds, 1e-3);
            }
        }
    }

    /// <summary>Fills all buffers that have been played. The unpacking itself holds up nobody.</summary>
    public void Supply()
    {
        while (TryTakeSpare(out uint buffer))
        {
            OggStream stream = _stream ??= Open();
            stream.IsLooping = _isLooping;
            int length = stream.Read(_samples);
            if (length < _samples.Length) _hasReachedEnd = true;
            Hand(buffer, length);
        }

        KeepPlaying();
    }

    /// <summary>Lets it end where it is.</summary>
    public void Abandon() => _hasReachedEnd = true;

    public void Dispose()
    {
        lock (_gate)
        {
            _isDisposed = true;
            Al.SourceStop(_source);
            TakeBack();
            fixed (uint* buffers = _spare) Al.DeleteBuffers(_spareCount, buffers);
        }
    }

    private OggStream Open()
    {
        var stream = new OggStream(_sound.Packed!, _isLooping);
        _samples = new short[(int)(stream.Rate * BufferSeconds) * stream.Channels];
        if (_start > 0d) stream.Seek(_start);
        return stream;
    }

    private bool TryTakeSpare(out uint buffer)
    {
        lock (_gate)
        {
            buffer = 0;
            if (_isDisposed || _hasReachedEnd) return false;
            TakeBack();
            if (_spareCount == 0) return false;
            buffer = _spare[--_spareCount];
            return true;
        }
    }

    private void Hand(uint buffer, int length)
    {
        lock (_gate)
        {
            if (_isDisposed || length == 0)
            {
                if (_isDisposed) Al.DeleteBuffer(buffer);
                else _spare[_spareCount++] = buffer;
                return;
            }

            BufferFormat format = _sound.Channels == 1 ? BufferFormat.Mono16 : BufferFormat.Stereo16;
            fixed (short* samples = _samples) Al.BufferData(buffer, format, samples, length * sizeof(short), _sound.Rate);
            Al.SourceQueueBuffers(_source, 1, &buffer);
            _queuedFrames.Enqueue(length / _sound.Channels);
        }
    }

    // A source that ran dry, or has just been supplied for the first time, has to be started again.
    private void KeepPlaying()
    {
        lock (_gate)
        {
            if (_isDisposed || _isPaused) return;
            TakeBack();
            Al.GetSourceProperty(_source, GetSourceInteger.SourceState, out int state);
            if (_queuedFrames.Count > 0 && (SourceState)state is not SourceState.Playing) Al.SourcePlay(_source);
        }
    }

    private void TakeBack()
    {
        Al.GetSourceProperty(_source, GetSourceInteger.BuffersProcessed, out int played);
        for (; played > 0; played--)
        {
            uint buffer;
            Al.SourceUnqueueBuffers(_source, 1, &buffer);
            _spare[_spareCount++] = buffer;
            _playedFrames += _queuedFrames.Dequeue();
        }

        // A source that has run dry takes all that it gets for played, until it is wound back.
        if (_queuedFrames.Count == 0) Al.SourceRewind(_source);
    }
}
