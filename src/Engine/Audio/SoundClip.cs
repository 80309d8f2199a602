using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Audio;

/// <summary>
/// A sound that can be played, from a WAV or OGG file. It loads by itself when first played; what must sound at once is
/// loaded before. Long OGG files are played straight from their packed form.
/// </summary>
public sealed class SoundClip
{
    /// <summary>From this length on, in seconds, unpacking as a whole would cost too much time and memory.</summary>
    private const double LongestUnpacked = 15d;

    private readonly string _path;
    private readonly Lock _gate = new();
    private Task? _loading;
    private int _loadNumber;

    // Written last by the thread that loads: who reads "loaded" finds everything else in place.
    private volatile ClipState _state;

    public SoundClip(string path)
    {
        _path = path;
        Name = Path.GetFileNameWithoutExtension(path);
    }

    /// <summary>A sound that was made in the program.</summary>
    public SoundClip(string name, short[] samples, int channels, int rate)
    {
        _path = "";
        Name = name;
        Data = new SoundData(samples, channels, rate);
        Length = Data.Seconds;
        _state = ClipState.Loaded;
    }

    /// <summary>Raised on the main thread or the one that unloads, before the samples go.</summary>
    internal event Action<SoundClip>? Unloading;

    public string Name { get; }

    public ClipState State => _state;

    /// <summary>Seconds at normal pitch, once it is loaded.</summary>
    public double Length { get; private set; }

    /// <summary>The samples of a short sound.</summary>
    internal SoundData? Data { get; private set; }

    /// <summary>The file of a long sound, still packed.</summary>
    internal byte[]? Packed { get; private set; }

    /// <summary>Reads the file now.</summary>
    public void Load()
    {
        LoadInBackground();
        _loading?.Wait();
    }

    /// <summary>Starts to read the file; <see cref="State"/> tells how far it is.</summary>
    public void LoadInBackground()
    {
        lock (_gate)
        {
            if (State is ClipState.Loading or ClipState.Loaded) return;
            _state = ClipState.Loading;
            int number = ++_loadNumber;
            _loading = Task.Run(() => Read(number));
        }
    }

    /// <summary>Gives its memory back. Whoever still plays it falls silent.</summary>
    public void Unload()
    {
        if (_path.Length == 0) return;
        Unloading?.Invoke(this);
        lock (_gate)
        {
            _loadNumber++;
            _state = ClipState.Unloaded;
            Data = null;
            Packed = null;
        }
    }

    public override string ToString() => Name;

    private void Read(int number)
    {
        SoundData? data = null;
        byte[]? packed = null;
        double length = 0d;
        try
        {
            byte[] file = File.ReadAllBytes(_path);
            if (OggStream.IsOgg(file))
            {
                using var stream = new OggStream(file, isLooping: false);
                length = stream.Length;
                if (length > LongestUnpacked) packed = file;
                else data = stream.ReadAll();
            }
            else
            {
                data = WavFile.Read(file);
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, _path, "This sound can't be loaded and stays silent.");
        }

        lock (_gate)
        {
            if (number != _loadNumber) return;
            Data = data;
            Packed = packed;
            Length = data?.Seconds ?? length;
            _state = data is null && packed is null ? ClipState.Failed : ClipState.Loaded;
        }
    }
}
