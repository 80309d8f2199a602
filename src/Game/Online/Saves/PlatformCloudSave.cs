namespace Korvalo.Game.Online.Saves;

/// <summary>The saved game outside of this machine, as a text.</summary>
public static class PlatformCloudSave
{
    public static bool IsAvailable => GooglePlaySaveManager.IsAvailable;

    public static bool IsBusy => GooglePlaySaveManager.IsBusy;

    public static void Save(string payload, Action<bool> callback) => GooglePlaySaveManager.Save(payload, callback);

    /// <param name="callback">Told whether it could be read, and the text. Without one nothing has been written yet.</param>
    public static void Load(Action<bool, string?> callback) => GooglePlaySaveManager.LoadBytes((isRead, bytes) =>
    {
        string? text = GooglePlaySaveManager.Decode(bytes, $"{nameof(PlatformCloudSave)}: could not decode cloud save: ");
        callback(isRead && (text is not null || bytes.Length == 0), text);
    });
}
