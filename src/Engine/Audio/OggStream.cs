using NVorbis;

namespace Korvalo.Engine.Audio;

/// <summary>Unpacks an OGG file piece by piece. A looping one goes on at its beginning without a gap.</summary>
internal sealed class OggStream : IDisposable
{
    /// <summary>From this length on, in seconds, unpacking as a whole would cost too much time and memory.</summary>
    private const double LongestUnpacked = 15d;

    private readonly VorbisReader _reader;
    private readonly long _frames;
    private long _at;
    private float[] _piece = [];

    public OggStream(byte[] file, bool isLooping)
    {
        _reader = new VorbisReader(new MemoryStream(file, writable: false), closeOnDispose: true);
        _frames = _reader.TotalSamples;
        IsLooping = isLooping;
        if (Channels is not (1 or 2)) throw new InvalidDataException($"An OGG file with {Channels} channels can't be played.");
    }

    public bool IsLooping { get; set; }

    public int Channels => _reader.Channels;

    public int Rate => _reader.SampleRate;

    public double Length => _frames / (double)Rate;

    public static bool IsOgg(ReadOnlySpan<byte> file) => file.StartsWith("OggS"u8);

    /// <summary>Unpacks a file as a whole, unless it is long.</summary>
    public static SoundData Read(byte[] file)
    {
        using var stream = new OggStream(file, isLooping: false);
        if (stream.Length > LongestUnpacked)
        {
            return new SoundData([], stream.Channels, stream.Rate) { Seconds = stream.Length, Packed = file };
        }

        var samples = new short[stream._frames * stream.Channels];
        int read = stream.Read(samples);
        return new SoundData(read == samples.Length ? samples : samples[..read], stream.Channels, stream.Rate);
    }

    public void Seek(double seconds)
    {
        _at = Math.Clamp((long)(seconds * Rate), 0L, Math.Max(0L, _frames - 1L));
        _reader.SeekTo(_at);
    }

    /// <summary>Fills the span as far as there is sound, and answers how much of it is filled.</summary>
    public int Read(Span<short> samples)
    {
        int filled = 0;
        while (filled < samples.Length)
        {
            int read = ReadPiece(samples[filled..]);
            filled += read;
            if (read > 0) continue;
            if (!IsLooping || _at == 0) break;
            Seek(0d);
        }

        return filled;
    }

    public void Dispose() => _reader.Dispose();

    private int ReadPiece(Span<short> samples)
    {
        int wanted = (int)Math.Min(samples.Length, (_frames - _at) * Channels);
        if (wanted <= 0) return 0;
        if (_piece.Length < wanted) _piece = new float[wanted];

        int read = _reader.ReadSamples(_piece, 0, wanted);
        for (int i = 0; i < read; i++) samples[i] = (short)MathF.Round(Math.Clamp(_piece[i], -1f, 1f) * short.MaxValue);
        _at += read / Channels;
        return read;
    }
}
