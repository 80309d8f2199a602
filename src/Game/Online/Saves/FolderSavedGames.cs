using System.Text;
using Korvalo.Engine.Storage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Saves;

/// <summary>Saved games in a folder that the player has chosen: on a stick, or where a service of his carries it from machine to machine.</summary>
internal sealed class FolderSavedGames(string folder) : ISavedGames
{
    private const string OwnFolder = "Korvalo", Ending = ".json";
    private const string ChosenKey = "cloudSaveFolder", NewKey = "cloudSaveFolderIsNew", Variable = "KORVALO_SAVES";

    /// <summary>Two games on one machine may share the folder. Each is done within moments.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2L);

    /// <summary>The player's folder; empty for none. Who has chosen none may have named one by the environment variable KORVALO_SAVES.</summary>
    public static string Chosen
    {
        get => GameWorld.Current.Preferences.GetText(ChosenKey, Environment.GetEnvironmentVariable(Variable) ?? "");
        set => GameWorld.Current.Preferences.Set(ChosenKey, value);
    }

    /// <summary>The player has just chosen it, and may not know whose save lies there.</summary>
    public static bool IsNew
    {
        get => GameWorld.Current.Preferences.GetInteger(NewKey) == 1;
        set => GameWorld.Current.Preferences.Set(NewKey, value ? 1 : 0);
    }

    public ISavedGame Open(string name)
    {
        // A folder that is missing is a disk that isn't there now, and no place for a new save.
        if (!Directory.Exists(folder)) throw new DirectoryNotFoundException($"The folder {folder} isn't there now.");

        // The save holds the key to the player's account.
        string path = Path.Combine(DataFolder.Make(Path.Combine(folder, OwnFolder)), name + Ending);
        FileClaim claim = FileClaim.TryTake(path + ".lock", Patience) ?? throw new IOException("Another copy of the game is busy there.");
        return new Game(path, claim);
    }

    private sealed class Game(string path, FileClaim claim) : ISavedGame
    {
        private readonly string _backup = path + ".bak";

        public DateTime ModifiedUtc => File.Exists(path) ? File.GetLastWriteTimeUtc(path) : DateTime.MinValue;

        /// <summary>One that is damaged is set aside if the one before it is whole, and stays where it is otherwise.</summary>
        public byte[] Read()
        {
            byte[]? present = ReadIfThere(path);
            if (present is not null && IsWhole(present)) return present;
            if (ReadIfThere(_backup) is not { } backup || !IsWhole(backup)) return present ?? [];
            if (present is not null) File.Move(path, path + ".damaged", overwrite: true);
            return backup;
        }

        /// <summary>Files show their own date, and so need no description.</summary>
        public void Commit(string description, byte[] content) => SafeFile.Write(path, content, _backup);

        public void Delete()
        {
            foreach (string each in (string[])[path, _backup, path + ".damaged", path + SafeFile.UnfinishedEnding]) File.Delete(each);
        }

        public void Dispose() => claim.Dispose();

        private static byte[]? ReadIfThere(string file) => File.Exists(file) ? File.ReadAllBytes(file) : null;

        private static bool IsWhole(byte[] content) => SaveEnvelope.IsWhole(Encoding.UTF8.GetString(content));
    }
}
