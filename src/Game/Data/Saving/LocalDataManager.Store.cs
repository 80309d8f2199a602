using System.Collections;
using Korvalo.Common.Packing;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Saving;

/// <content>Values by key: in memory at once, on the disk one frame later.</content>
public sealed partial class LocalDataManager
{
    /// <summary>Each value as JSON, as the file holds it.</summary>
    private readonly Dictionary<string, string> _data = [];

    /// <summary>The values that were read or written in this run. Everybody gets the same object.</summary>
    private readonly Dictionary<string, object?> _cache = [];

    /// <summary>Values that this version of the game can't read. They stay in the save until something else is set.</summary>
    private readonly HashSet<string> _unreadable = [];

    private bool _hasKeptCopy;

    /// <summary>Something has changed since the last save, and the next one follows within a frame.</summary>
    private bool _isSaving;

    /// <summary>Something was changed before there was anything to save it to.</summary>
    private bool _saveDeferredUntilLoaded;

    /// <summary>The player knows that saving fails.</summary>
    private bool _hasToldFailure;

    /// <param name="defaultValue">The answer, which is not kept, while the key is absent or its value can't be read.</param>
    private T GetData<T>(string key, T defaultValue)
    {
        if (!_data.TryGetValue(key, out string? json)) return defaultValue;
        if (_cache.TryGetValue(key, out object? present)) return (T)present!;
        try
        {
            T value = PlainJson.Parse<T>(json)!;
            _cache[key] = value;
            return value;
        }
        catch (Exception exception) when (PlainJson.IsUnreadable(exception))
        {
            _unreadable.Add(key);
            D.LogError("ERROR PARSING DATA: " + key);
            D.LogError(exception.Message);
            return defaultValue;
        }
    }

    /// <summary>As <see cref="GetData"/>; while the key is absent, each answer is a new object.</summary>
    private T GetOrNew<T>(string key)
        where T : class, new() => GetData<T?>(key, null) ?? new T();

    /// <inheritdoc cref="GetOrNew"/>
    private T[] GetArray<T>(string key, params T[] defaultValue) => GetData<T[]?>(key, null) ?? defaultValue;

    private void SaveData<T>(T value, string key)
    {
        if (!_hasKeptCopy && _unreadable.Contains(key)) KeepCopy();
        _cache[key] = value;
        _data[key] = PlainJson.Serialize(value);
        if (!IsSafeToPersist)
        {
            _saveDeferredUntilLoaded = !LoadFailed;
        }
        else if (!_isSaving)
        {
            _isSaving = true;
            StartRoutine(SaveNextFrame());
        }
    }

    private IEnumerator SaveNextFrame()
    {
        yield return null;
        if (_isSaving) Save();
    }

    private void Save()
    {
        _isSaving = false;
        if (!IsSafeToPersist)
        {
            D.LogError("[LocalDataManager] Save skipped: local data is not loaded this session.");
            return;
        }

        try
        {
            _file?.Save(_data);
            _hasToldFailure = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            D.LogError("[LocalDataManager] Save failed: " + exception.Message);
            if (!_hasToldFailure) PlayerNotices.Add(SaveNotices.SavingFails);
            _hasToldFailure = true;
        }
    }

    /// <summary>Saves at once, because the game may not come back.</summary>
    private void FlushSave()
    {
        if (IsSafeToPersist)
        {
            Save();
        }
        else if (_saveDeferredUntilLoaded)
        {
            D.LogError("[LocalDataManager] Session ending with unsaved changes: "
                + "local data never loaded this session, so nothing was written.");
        }
    }

    private void FlushDeferredSave()
    {
        if (!_saveDeferredUntilLoaded) return;
        _saveDeferredUntilLoaded = false;
        if (IsSafeToPersist) Save();
    }

    /// <summary>Something is about to be overwritten that another version of the game may be able to read.</summary>
    private void KeepCopy()
    {
        if (_file is null || !IsSafeToPersist) return;
        _hasKeptCopy = true;
        try
        {
            _file.KeepCopy();
            PlayerNotices.Add(SaveNotices.PartlyUnreadable);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            D.LogError("[LocalDataManager] No copy could be kept of a save that is partly unreadable: " + exception.Message);
        }
    }
}
