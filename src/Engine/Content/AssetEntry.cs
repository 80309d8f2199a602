using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Content;

/// <summary>One asset of a store, from the first request on.</summary>
internal sealed class AssetEntry(AssetLoader loader, AssetFile file)
{
    private readonly Lock _gate = new();
    private object? _asset;
    private WeakReference? _unheld;
    private bool _isFinished;
    private bool _isMissing;
    private bool _isBroken;
    private bool _isReported;

    /// <summary>As it was asked for, with the part of the file.</summary>
    public string Path { get; } = file.ToString();

    /// <summary>Reads the file unless that has been done. If another thread is at it, waits for it.</summary>
    public object Read()
    {
        lock (_gate) return _asset ??= _unheld?.Target ?? ReadOrReplace();
    }

    public IEnumerable<AssetReference> GetNeeds() => loader.GetAnyNeeds(Read());

    public void Prepare() => loader.PrepareAny(Read());

    /// <summary>The asset, ready for use. Only for the main thread.</summary>
    public object Get()
    {
        object asset = Read();
        if (_isFinished) return asset;

        // Marked before: what it loads now may ask for it in turn.
        _isFinished = true;
        try
        {
            loader.FinishAny(asset, file);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, file, "This asset could not be completed.");
        }

        return asset;
    }

    /// <summary>Logs once that there is no file, where that is so.</summary>
    public void ReportMissing()
    {
        if (!_isMissing || _isReported) return;
        _isReported = true;
        Log.Error($"There is no such file in the content; a stand-in takes the place of this {file.Type.Name}.", file);
    }

    /// <summary>Logs for each line of a file that names it that it is missing or broken, where that is so.</summary>
    public void ReportTrouble(ContentPlace place)
    {
        if (_isMissing) Log.Error($"There is no \"{file.Path}\" in the content; a stand-in takes its place.", place);
        else if (_isBroken) Log.Error($"\"{file}\" can't be read; a stand-in takes its place.", place);
    }

    /// <summary>Holds the asset no longer, so that it stays only if somebody else does.</summary>
    public void Release()
    {
        lock (_gate)
        {
            if (!_isFinished || _asset is null) return;
            _unheld = new WeakReference(_asset);
            _asset = null;
        }
    }

    /// <summary>Holds the asset again, if it is still there. Otherwise the next request reads it anew.</summary>
    public void HoldAgain()
    {
        lock (_gate)
        {
            if (_unheld is null) return;
            _asset ??= _unheld.Target;
            _unheld = null;
            _isFinished = _asset is not null;
        }
    }

    private object ReadOrReplace()
    {
        // The one that was there is gone, and what was done to it has to be done anew.
        _unheld = null;
        _isFinished = false;
        try
        {
            _isMissing = !File.Exists(file.FullPath);
            if (!_isMissing) return loader.ReadAny(file);
        }
        catch (Exception exception)
        {
            _isBroken = true;
            Log.Exception(exception, file, $"This file can't be read; a stand-in takes the place of the {file.Type.Name}.");
        }

        return loader.CreateAnyFallback(file);
    }
}
