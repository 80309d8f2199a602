using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Accounts;

/// <content>
/// Several devices may share an account. Each remembers which progress it has sent or taken last, and so notices when another one has been
/// there since: what that one has sent is never written over unseen.
/// </content>
public static partial class PlayfabManager
{
    private const string KnownKey = "accountProgress";

    /// <summary>The same mark of what was read last, whether it was taken or not.</summary>
    private static string _fetchedProgress = "";

    /// <summary>A mark of the account's progress that this device has sent or taken last; empty if there was none yet.</summary>
    internal static string KnownProgress
    {
        get => GameWorld.Current.Preferences.GetText(KnownKey);
        set => GameWorld.Current.Preferences.Set(KnownKey, value);
    }

    private static bool CanShare =>
        PlayfabLoginManager.IsLoggedIn && !PlayfabLoginManager.HasPendingCloudRestore && LocalDataManager.Instance is { IsSafeToPersist: true };

    /// <summary>Sends all progress to the account. If another device has been there, the one that has come further is gone on with instead.</summary>
    public static void ShareProgress()
    {
        if (!CanShare) return;
        ExecuteCloudScript(
            "getData",
            null,
            answer =>
            {
                if (!CanShare) return;
                if (SaveSync.Instance is not { } sync || IsKnown($"{answer}", KnownProgress)) SaveDataToPlayfab();
                else if (Read($"{answer}") is { } progress) sync.OfferPlayfabSave(fetched: true, progress, PlayfabLoginManager.GetCusomID());
            },
            errorCallback: null);
    }

    /// <summary>The same when the game ends. Then nobody can choose any more, and nobody waits for long.</summary>
    public static void ShareLastProgress(TimeSpan patience)
    {
        if (!CanShare || OnlineLink.Online is not { } online) return;
        string json = PackProgress(), known = KnownProgress;
        Task<bool> sending = Task.Run(async () =>
        {
            JsonElement held = await online.CallAsync("getData", JsonSerializer.SerializeToElement(new object()));
            if (!IsKnown($"{held}", known)) return false;
            await online.CallAsync("setData", JsonSerializer.SerializeToElement(new { json }));
            return true;
        });
        Task.WhenAny(sending, Task.Delay(patience)).Wait();
        if (sending is { IsCompletedSuccessfully: true, Result: true }) KnownProgress = GetMark(json);
    }

    private static string PackProgress()
    {
        var progress = new PlayfabDataSnapshot();
        progress.InitializeFromLocalData();
        return progress.GetJson();
    }

    /// <summary>Nobody else has sent any progress since.</summary>
    private static bool IsKnown(string answer, string known) => answer == NoData || known.Length == 0 || GetMark(GetValue(answer)) == known;

    /// <summary>Two progresses have the same one only if they are the same.</summary>
    internal static string GetMark(string packed) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(packed)));

    private static string GetValue(string answer) => JsonElement.Parse(answer).GetProperty("Value").GetString()!;
}
