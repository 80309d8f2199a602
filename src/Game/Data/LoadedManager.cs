using System.Collections;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <summary>One of those that read something before the game can begin, and then stay to its end. It loads once, in one of two ways.</summary>
public abstract class LoadedManager<T> : Singleton<T>, IAsyncLoadable
    where T : LoadedManager<T>
{
    private bool _isLoading;

    /// <summary>What was to be read is there, or could not be read.</summary>
    public bool IsLoaded { get; private protected set; }

    /// <summary>Stands before what it writes into the log.</summary>
    protected virtual string LogName => "";

    /// <summary>Reads beside the game.</summary>
    public void StartLoading()
    {
        if (_isLoading || IsLoaded) return;
        _isLoading = true;
        StartRoutine(Load());
    }

    /// <summary>Reads within this call.</summary>
    public void LoadImmediate()
    {
        if (IsLoaded) return;
        if (_isLoading)
        {
            D.LogWarning(LogName + "Async load already in progress — LoadImmediate ignored.");
            return;
        }

        _isLoading = true;
        LoadNow();
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance == this) World.Scenes.Keep(Object);
    }

    protected abstract IEnumerator Load();

    protected abstract void LoadNow();
}
