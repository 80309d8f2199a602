using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Audio;

/// <summary>
/// A sound that can be played, from a WAV or OGG file. It loads by itself when first played; what must sound at once is
/// loaded before. Long OGG files are unpacked while they play.
/// </summary>
public sealed class SoundClip
{
    private readonly string _path;
    private readonly Lock _gate = new();
    private Task? _loading;
    private int _loadNumber;

    // Written last by the thread that loads: who reads "loaded" finds the data in place.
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
        _state = ClipState.Loaded;
    }

    /// <summary>Raised before the data goes.</summary>
    internal event Action<SoundClip>? Unloading;

    public string Name { get; }

    public ClipState State => _state;

    /// <summary>Seconds at normal pitch, once it is loaded.</summary>
    public double Length => Data?.Seconds ?? 0d;

    internal SoundData? Data { get; private set; }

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
            _loading = Task.Run(() => Take(ReadFile(), number));
        }
    }

    /// <summary>Gives its memory back; for the main thread. Whoever still plays it falls silent.</summary>
    public void Unload()
    {
        if (_path.Length == 0) return;
        Unloading?.Invoke(this);
        lock (_gate)
        {
            _loadNumber++;
            _state = ClipState.Unloaded;
            Data = null;
        }
    }

    /// <summary>
    /// Hands the samples to whoever copies them to a device. Those of a file are not kept here besides: should another device
    /// ask for them, they are read again.
    /// </summary>
    internal short[] TakeSamples()
    {
        lock (_gate)
        {
            SoundData data = Data!;
            if (_path.Length == 0) return data.Samples;
            short[] samples = data.Samples.Length > 0 ? data.Samples : ReadFile()?.Samples ?? [];
            Data = data with { Samples = [] };
            return samples;
        }
    }

    public override string ToString() => Name;

    private SoundData? ReadFile()
    {
        try
        {
            byte[] file = File.ReadAllBytes(_path);
            return OggStream.IsOgg(file) ? OggStream.Read(file) : WavFile.Read(file);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, _path, "This sound can't be loaded and stays silent.");
            return null;
        }
    }

    /// <param name="number">Tells a loading that was given up meanwhile from the one that counts.</param>
    private void Take(SoundData? data, int number)
    {
        lock (_gate)
        {
            if (number != _loadNumber) return;
            Data = data;
            _state = data is null ? ClipState.Failed : ClipState.Loaded;
        }
    }
}
