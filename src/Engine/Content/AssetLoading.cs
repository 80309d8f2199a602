using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content;

/// <summary>An asset on its way in, with all that it needs, read on other threads.</summary>
public sealed class AssetLoading<T> : IOperation
    where T : class
{
    private readonly AssetStore _store;
    private readonly string _path;
    private readonly HashSet<AssetReference> _known = [];
    private int _readCount;

    internal AssetLoading(AssetStore store, string path)
    {
        _store = store;
        _path = path;
        Read(new AssetReference(typeof(T), path), isWanted: true);
    }

    public bool IsDone
    {
        get
        {
            lock (_known) return _readCount == _known.Count;
        }
    }

    /// <summary>The share of the files known so far that has been read.</summary>
    public float Progress
    {
        get
        {
            lock (_known) return (float)_readCount / _known.Count;
        }
    }

    /// <summary>The asset itself. Asking before it is done waits for it.</summary>
    public T Asset => _store.Load<T>(_path);

    /// <param name="isWanted">It was asked for itself, so that it will be used at once. What it needs may wait.</param>
    private void Read(AssetReference reference, bool isWanted = false)
    {
        lock (_known)
        {
            if (!_known.Add(reference)) return;
        }

        Task.Run(() =>
        {
            try
            {
                foreach (AssetReference need in _store.Read(reference)) Read(need);
                if (isWanted) _store.Prepare(reference);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, reference, "This asset could not be read in the background.");
            }
            finally
            {
                lock (_known) _readCount++;
            }
        });
    }
}
