using System.Text;
using Korvalo.Engine;
using Korvalo.Engine.Storage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Saves;

/// <summary>
/// A copy of the progress in a folder that the player has chosen: one that a service of his carries from machine to machine. He names it by the
/// environment variable KORVALO_SAVES. One thing at a time is done with it.
/// </summary>
public static class PlatformCloudSave
{
    private const string FileName = "korvalo_progress.json";
    private const string FolderKey = "cloudSaveFolder", Variable = "KORVALO_SAVES";

    private static Task _running = Task.CompletedTask;

    static PlatformCloudSave() => GameWorld.Entered += static () => IsBusy = false;

    /// <summary>Empty for none.</summary>
    public static string Folder
    {
        get => GameWorld.Current.Preferences.GetText(FolderKey) is { Length: > 0 } chosen ? chosen : Environment.GetEnvironmentVariable(Variable) ?? "";
        set => GameWorld.Current.Preferences.Set(FolderKey, value);
    }

    public static bool IsAvailable => Folder.Length > 0;

    public static bool IsBusy { get; private set; }

    public static void Save(string payload, Action<bool> callback) => Run(
        path =>
        {
            SafeFile.Write(path, Encoding.UTF8.GetBytes(payload));
            return "";
        },
        (isDone, _) => callback(isDone));

    /// <param name="callback">Told whether the folder can be read, and the text if there is any.</param>
    public static void Load(Action<bool, string?> callback) => Run(static path => File.Exists(path) ? File.ReadAllText(path) : null, callback);

    /// <summary>The game ends: what has begun is finished first, unless that takes long.</summary>
    public static void Finish(TimeSpan patience) => _running.Wait(patience);

    private static void Run(Func<string, string?> act, Action<bool, string?> callback)
    {
        if (!IsAvailable || IsBusy)
        {
            callback(false, null);
            return;
        }

        IsBusy = true;
        string folder = Folder;
        World world = GameWorld.Current;
        _running = Task.Run(() =>
        {
            (bool IsDone, string? Text) result = (false, null);
            try
            {
                // A folder that is missing is a disk that isn't there now, and no place for a new save.
                if (Directory.Exists(folder)) result = (true, act(Path.Combine(folder, FileName)));
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                D.LogError($"{nameof(PlatformCloudSave)}: {exception.Message}");
            }

            world.Post(() =>
            {
                IsBusy = false;
                callback(result.IsDone, result.Text);
            });
        });
    }
}
