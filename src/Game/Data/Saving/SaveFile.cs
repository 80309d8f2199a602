using System.Runtime.Serialization;
using Korvalo.Engine.Storage;
using Korvalo.Game.Shell;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvalo.Game.Data.Saving;

/// <summary>
/// The save on the disk, with the one before it as a backup. A save that can't be read, or that its backup has to stand in for,
/// is set aside: neither may it be overwritten, nor may the next save push it into the place of the good backup.
/// </summary>
internal sealed class SaveFile(string path) : IDisposable
{
    private const string BACKUP_SUFFIX = ".bak";
    private const string KeptSuffix = ".kept";
    private const string ClaimSuffix = ".lock";
    private const float SUSPECT_SHRINK_RATIO = 0.5f;
    private const long MIN_TRUSTED_SAVE_BYTES = 1024L;

    /// <summary>Whoever quits the game and starts it again at once may find the old one still at its end.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1L);

    private readonly string _backupPath = path + BACKUP_SUFFIX;
    private FileClaim? _claim;

    /// <summary>No other copy of the game runs that writes it.</summary>
    public bool IsOurs => _claim is not null;

    /// <summary>What the player has to know about how it was read; empty if all is well.</summary>
    public string Notice { get; private set; } = "";

    /// <summary>Reads the save, or what can stand in for it. If that fails, the save may be whole and must be left alone.</summary>
    public Dictionary<string, string> LoadFromDisk()
    {
        _claim ??= FileClaim.TryTake(path + ClaimSuffix, Patience);
        if (IsMissing(path)) return IsMissing(_backupPath) ? [] : LoadBackup(isPrimaryLost: true);
        try
        {
            Dictionary<string, string> primary = DeserializeFile(path);
            return TryRecoverFromBackup(primary) is { } backup ? StandIn(backup) : primary;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or SerializationException)
        {
            D.LogError("[LocalDataManager] Primary save unreadable, trying backup: " + exception.Message);
            return LoadBackup(isPrimaryLost: exception is SerializationException);
        }
    }

    /// <summary>Writes everything. Until it is on the disk in full, the save before it keeps its place.</summary>
    public void Save(Dictionary<string, string> store)
    {
        using var content = new MemoryStream();
        new LocalDataManager.SerializableData(store).Write(content);

        long size = GetSize(path);
        bool isSuspect = HasShrunk(size, content.Length);
        if (isSuspect)
        {
            D.LogError($"[LocalDataManager] Save of {content.Length} bytes replaces {size} bytes — "
                + "keeping the existing backup rather than rotating it out.");
        }

        SafeFile.Write(path, content.GetBuffer().AsSpan(0, (int)content.Length), isSuspect ? null : _backupPath);
    }

    /// <summary>Puts a copy of the present save aside, before something in it is overwritten that could not be read.</summary>
    public void KeepCopy() => File.Copy(File.Exists(path) ? path : _backupPath, FindFreeName());

    /// <summary>Deletes the save and everything that was kept of it.</summary>
    public void DeleteSaveFiles()
    {
        string folder = Path.GetDirectoryName(path)!;
        string[] kept = Directory.Exists(folder) ? Directory.GetFiles(folder, Path.GetFileName(path) + KeptSuffix + "*") : [];
        foreach (string each in (string[])[path, _backupPath, path + SafeFile.UnfinishedEnding, .. kept])
        {
            try
            {
                if (File.Exists(each)) File.Delete(each);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                D.LogError($"[LocalDataManager] Could not delete {each}: {exception.Message}");
            }
        }
    }

    public void Dispose() => _claim?.Dispose();

    /// <summary>In a folder that this user may not look into nothing exists, if one only asks for that. There a save may well be.</summary>
    private static bool IsMissing(string file)
    {
        try
        {
            File.GetAttributes(file);
            return false;
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            return true;
        }
    }

    private static Dictionary<string, string> DeserializeFile(string path)
    {
        // All is read first, so that failures of the disk don't look like damage. Another copy may replace the file meanwhile.
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        using var content = new MemoryStream();
        file.CopyTo(content);
        content.Position = 0L;
        return LocalDataManager.SerializableData.Read(content).Dictionary;
    }

    /// <param name="isPrimaryLost">False if the save itself may be whole, so that nobody may begin another.</param>
    private Dictionary<string, string> LoadBackup(bool isPrimaryLost)
    {
        try
        {
            if (File.Exists(_backupPath)) return StandIn(DeserializeFile(_backupPath));
            if (!isPrimaryLost) throw new IOException("[LocalDataManager] Save file unreadable and no backup available: " + path);
        }
        catch (SerializationException exception) when (isPrimaryLost)
        {
            D.LogError("[LocalDataManager] Backup unreadable, too: " + exception.Message);
        }

        SetAside(path);
        SetAside(_backupPath);
        Notice = SaveNotices.Lost;
        return [];
    }

    private Dictionary<string, string> StandIn(Dictionary<string, string> backup)
    {
        SetAside(path);
        Notice = SaveNotices.Restored;
        return backup;
    }

    /// <summary>The content of the backup, if the save can be read but has plainly lost what the backup still has.</summary>
    private Dictionary<string, string>? TryRecoverFromBackup(Dictionary<string, string> primary)
    {
        long size = GetSize(path);
        long backupSize = GetSize(_backupPath);
        bool isSuspect = HasShrunk(backupSize, size);
        if (backupSize == 0L || (!isSuspect && HasOnlyJson(primary))) return null;
        try
        {
            Dictionary<string, string> backup = DeserializeFile(_backupPath);
            int missingCount = isSuspect ? backup.Keys.Count(key => !primary.ContainsKey(key)) : 0;
            if (missingCount == 0 && (HasOnlyJson(primary) || !HasOnlyJson(backup))) return null;

            string loss = missingCount > 0
                ? $"is {size} bytes against the backup's {backupSize}, and is missing {missingCount} of its keys"
                : "holds broken values";
            D.LogError($"[LocalDataManager] Primary save {loss} — restoring from the backup.");
            return backup;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or SerializationException)
        {
            D.LogError("[LocalDataManager] Backup unreadable, keeping the primary save: " + exception.Message);
            return null;
        }
    }

    private static bool HasShrunk(long from, long to) => from >= MIN_TRUSTED_SAVE_BYTES && from * SUSPECT_SHRINK_RATIO > to;

    private static long GetSize(string path) => File.Exists(path) ? new FileInfo(path).Length : 0L;

    /// <summary>Damage within a text leaves the file readable. It shows when the text is no JSON any more.</summary>
    private static bool HasOnlyJson(Dictionary<string, string> store)
    {
        try
        {
            foreach (string json in store.Values) JToken.Parse(json);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    private void SetAside(string file)
    {
        if (IsOurs && File.Exists(file)) File.Move(file, FindFreeName());
    }

    private string FindFreeName()
    {
        int number = 1;
        while (File.Exists(path + KeptSuffix + number)) number++;
        return path + KeptSuffix + number;
    }
}
