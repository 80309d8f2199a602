using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Saves;

namespace Korvalo.Game.Online.Accounts;

/// <content>
/// Several devices may share an account. Each remembers which progress it has sent or taken last, and so notices when another one has been
/// there since: what that one has sent is never written over unseen.
/// </content>
public static partial class PlayfabManager
{
    /// <summary>
    /// A mark of the account's progress that this device has sent or taken last; empty if there was none yet. If the save is lost, this is lost with
    /// it: the account is all that is left then.
    /// </summary>
    internal static string KnownProgress
    {
        get => LocalDataManager.Instance?.AccountProgress ?? "";
        set => LocalDataManager.Instance?.AccountProgress = value;
    }

    /// <summary>The same mark of what was read last, whether it was taken or not.</summary>
    internal static string FetchedProgress { get; private set; } = "";

    /// <summary>The account doesn't know all of this device's progress yet.</summary>
    internal static bool HasNews => CanShare && GetMark(SaveSummary.SnapshotOfLocal().GetJson()) != KnownProgress;

    private static bool CanShare =>
        PlayfabLoginManager.IsLoggedIn && !PlayfabLoginManager.HasPendingCloudRestore && LocalDataManager.Instance is { IsSafeToPersist: true };

    /// <summary>Sends all progress to the account, as soon as this device knows what the account holds.</summary>
    public static void ShareProgress()
    {
        if (CanShare) SaveDataToPlayfab();
    }

    /// <summary>The same when the game ends. Then nobody can choose any more, and nobody waits for long.</summary>
    public static void ShareLastProgress(TimeSpan patience)
    {
        if (!CanShare || OnlineLink.Online is not { } online) return;
        string json = SaveSummary.SnapshotOfLocal().GetJson(), mark = GetMark(json), known = KnownProgress;
        LocalDataManager.Instance!.NoteSent(mark);
        Task<JsonElement> sending = Task.Run(() => online.CallAsync("setData", JsonSerializer.SerializeToElement(new { json, known })));
        Task.WhenAny(sending, Task.Delay(patience)).Wait();
        if (sending.IsCompletedSuccessfully && $"{sending.Result}" != Newer) KnownProgress = mark;
    }

    /// <summary>Two progresses have the same one only if they are the same.</summary>
    internal static string GetMark(string packed) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(packed)));

    private static string GetValue(string answer) => JsonElement.Parse(answer).GetProperty("Value").GetString()!;
}
