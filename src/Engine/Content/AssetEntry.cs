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

    /// <summary>Reads the file unless that has been done. If another thread is at it, waits for it.</summary>
    public object Read()
    {
        lock (_gate) return _asset ??= ReadOrReplace();
    }

    public IEnumerable<AssetReference> GetNeeds() => loader.GetAnyNeeds(Read());

    /// <summary>The asset, ready for use. Only for the main thread.</summary>
    /// <param name="isMissingKnown">True if the caller has told of a missing file already.</param>
    public object Get(bool isMissingKnown)
    {
        object asset = Read();
        if (_isFinished) return asset;
        if (_isMissing && !isMissingKnown) Log.Error($"There is no such file in the content; a stand-in takes the place of this {file.Type.Name}.", file);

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

    /// <summary>Holds the asset again. False if it is gone.</summary>
    public bool TryHold()
    {
        lock (_gate)
        {
            if (_unheld is null) return true;
            _asset = _unheld.Target;
            _unheld = null;
            return _asset is not null;
        }
    }

    private object ReadOrReplace()
    {
        try
        {
            _isMissing = !File.Exists(file.FullPath);
            if (!_isMissing) return loader.ReadAny(file);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, file, $"This file can't be read; a stand-in takes the place of the {file.Type.Name}.");
        }

        return loader.CreateAnyFallback(file);
    }
}
