using System.Collections;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Saving;

/// <summary>
/// Everything that the player owns and has achieved. It is there from the start of the game to its end, reads the save before
/// all else, and writes it in the frame after each change.
/// </summary>
public sealed partial class LocalDataManager : LoadedManager<LocalDataManager>
{
    /// <summary>So many exchanges are remembered, each by so many letters: enough for weeks.</summary>
    private const int PastMarks = 300, PastMarkLength = 12;

    private const string FileName = "dataDEV.dat";
    private const string LEGACY_BIKE_PARTS_KEY = "Blueprints";
    private const string LEGACY_TOTAL_BIKE_PARTS_KEY = "TotalBlueprints";
    private const int BIKE_PARTS_MIGRATION_MULTIPLIER = 10;

    /// <summary>Where the save lies. A stepped world has none unless it is told: its progress is forgotten with it.</summary>
    [NotStored]
    public string FolderPath = "";

    private SaveFile? _file;

    /// <summary>Other progress has taken the place of the old one. Whoever keeps some of it takes it from here again.</summary>
    public static event Action? Replaced;

    /// <summary>There is one, and its save is read.</summary>
    public static bool IsReady => Instance is { IsLoaded: true };

    /// <summary>Nothing is written in this run: the save can't be read, or another copy of the game is running that writes it.</summary>
    public bool LoadFailed { get; private set; }

    public bool IsSafeToPersist => IsLoaded && !LoadFailed;

    protected override string LogName => "[LocalDataManager] ";

    private string DeviceId => field ??= FolderPath.Length > 0 ? DeviceIdentifier.Find(FolderPath) : DeviceIdentifier.Make();

    /// <summary>Forgets all progress and all preferences, here and on the disk.</summary>
    public void ClearData(bool reallyDelete)
    {
        if (!reallyDelete) return;
        _data.Clear();
        _cache.Clear();
        _unreadable.Clear();
        World.Preferences.DeleteAll();
        LevelDataManager.Instance?.ResetHighestUnlockedLevels();
        DeleteSaveFiles();
        Callbacks.Raise(Replaced, this);
    }

    /// <summary>The progress has grown out of the one that is marked so, even if another one was exchanged since.</summary>
    public bool HasGrownOutOf(string mark) => mark.Length > 0 && (mark == CopiedProgress || mark == AccountProgress || PastProgress.Contains(Shorten(mark)));

    /// <summary>The progress marked so is on its way. If the answer gets lost, it is known all the same whose it was.</summary>
    public void NoteSent(string mark) => NotePast(mark);

    /// <summary>Leaves a save alone that another copy of the game writes.</summary>
    public void DeleteSaveFiles()
    {
        if (_file is { IsOurs: true }) _file.DeleteSaveFiles();
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;

        if (FolderPath.Length == 0 && !World.Clock.IsStepped) FolderPath = DataFolder.Path;
        if (FolderPath.Length > 0) _file = new SaveFile(Path.Combine(FolderPath, FileName));
        World.Application.Paused += FlushSave;
        World.Application.Quitting += FlushSave;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();

        // The game goes on to the end of the frame in which it is told to end, and no other frame follows.
        if (_isSaving) FlushSave();
        World.Application.Paused -= FlushSave;
        World.Application.Quitting -= FlushSave;
        _file?.Dispose();
    }

    protected override void LoadNow() =>
        FinishLoading(ReadFile, "[LocalDataManager] LoadImmediate failed, persistence disabled this session: ");

    /// <summary>Where the save holds a value, that takes the place of what was set meanwhile.</summary>
    protected override IEnumerator Load()
    {
        Task<Dictionary<string, string>> reading = _file is null ? Task.FromResult(ReadFile()) : Task.Run(ReadFile);
        while (!reading.IsCompleted) yield return null;
        FinishLoading(reading.GetAwaiter().GetResult, "[LocalDataManager] Load failed, persistence disabled this session: ");
    }

    private static string Shorten(string mark) => mark[..Math.Min(mark.Length, PastMarkLength)];

    private string NotePast(string mark)
    {
        if (mark.Length == 0) return mark;
        PastProgress = [.. PastProgress.Where(past => past != Shorten(mark)).Append(Shorten(mark)).TakeLast(PastMarks)];
        return mark;
    }

    private Dictionary<string, string> ReadFile() => _file?.LoadFromDisk() ?? [];

    private void FinishLoading(Func<Dictionary<string, string>> getStore, string failure)
    {
        try
        {
            foreach ((string key, string json) in getStore())
            {
                _data[key] = json;
                _cache.Remove(key);
            }
        }
        catch (Exception exception)
        {
            LoadFailed = true;
            D.LogError(failure + exception.GetBaseException().Message);
        }

        TellHowLoadingWent();
        IsLoaded = true;
        MigrateBikeParts();
        FlushDeferredSave();
    }

    private void TellHowLoadingWent()
    {
        if (_file is null) return;
        string notice = _file.Notice;
        if (!_file.IsOurs)
        {
            LoadFailed = true;
            World.Preferences.StopWriting();
            notice = SaveNotices.SecondCopy;
        }
        else if (LoadFailed)
        {
            notice = SaveNotices.Unreadable;
        }

        if (notice.Length > 0) PlayerNotices.Add(notice);
    }

    /// <summary>Old saves counted bike parts in another unit.</summary>
    private void MigrateBikeParts()
    {
        if (!IsSafeToPersist) return;
        int balance = GetData(LEGACY_BIKE_PARTS_KEY, 0);
        int total = GetData(LEGACY_TOTAL_BIKE_PARTS_KEY, 0);
        if (balance == 0 && total == 0) return;

        Blueprints += balance * BIKE_PARTS_MIGRATION_MULTIPLIER;
        TotalBlueprintsGained += total * BIKE_PARTS_MIGRATION_MULTIPLIER;
        SaveData(0, LEGACY_BIKE_PARTS_KEY);
        SaveData(0, LEGACY_TOTAL_BIKE_PARTS_KEY);
        D.Log($"[LocalDataManager] Migrated {balance} bike parts to {Blueprints} (x{BIKE_PARTS_MIGRATION_MULTIPLIER}).");
    }

    /// <summary>What displays are told of a changed balance.</summary>
    public struct CurrencyChangeArgs
    {
        public Currency Currency;

        /// <summary>The balance after the change, without gains that are still to arrive.</summary>
        public int newTotal;

        /// <summary>The change, or 0 where displays should find it out from what they showed.</summary>
        public int delta;

        /// <summary>Seconds of game time until the change is told.</summary>
        public float animDelay;

        /// <summary>The effect that flies to the display, if any.</summary>
        public ObjectPool.ParticleEffectData? particleData;
    }
}
