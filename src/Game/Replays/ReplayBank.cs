using System.Globalization;
using Korvalo.Common.Drives;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <summary>Keeps the drives that were fetched last from other players, so that they needn't be fetched again.</summary>
public static class ReplayBank
{
    public const int MAX_REPLAY_COUNT = 200;

    private static string FolderPath => DataFolder.Find(Path.Combine("Drives", "ReplayBank"));

    /// <summary>Finds a drive, here or where all players' drives are.</summary>
    /// <param name="address">Its place there.</param>
    /// <param name="errorCallback">Called in place of the other one where there is no such drive, or none that can have been ridden.</param>
    public static void GetReplay(string address, Action<TrackData> callback, Action? errorCallback)
    {
        int slot = ReadAddresses().IndexOf(address);
        if (slot >= 0)
        {
            if (DriveFile.Load(GetPath(slot)) is { } known)
            {
                callback(known);
                return;
            }

            D.Log($"Replay in dictionary but not in local data! {address}, {slot}");
        }

        FirebaseDb.GetChallengeDrive(address, Receive, errorCallback);

        void Receive(TrackData drive)
        {
            if (!drive.VerifyData(drive.LevelId))
            {
                D.LogError($"The drive at {address} is too quick for its level, so it doesn't count.");
                errorCallback?.Invoke();
                return;
            }

            SaveReplayToLocalData(drive, address);
            callback(drive);
        }
    }

    /// <summary>Keeps a drive in the place of the oldest one.</summary>
    internal static void SaveReplayToLocalData(TrackData drive, string address)
    {
        int slot = Math.Clamp(PlayerPrefsHelper.ReplayBankSaveIndex, 0, MAX_REPLAY_COUNT - 1);
        if (!DriveFile.TrySave(GetPath(slot), drive)) return;
        PlayerPrefsHelper.ReplayBankSaveIndex = (slot + 1) % MAX_REPLAY_COUNT;

        List<string> addresses = ReadAddresses();

        // It was kept before, and its file has been lost since.
        if (addresses.IndexOf(address) is var lost and >= 0) addresses[lost] = "";
        while (addresses.Count <= slot) addresses.Add("");
        addresses[slot] = address;
        PlayerPrefsHelper.ReplayBankFiles = addresses;
    }

    private static string GetPath(int slot) => Path.Combine(FolderPath, slot.ToString(CultureInfo.InvariantCulture));

    /// <summary>The drives' addresses, slot by slot. A damaged list is as good as an empty one.</summary>
    private static List<string> ReadAddresses()
    {
        try
        {
            return PlayerPrefsHelper.ReplayBankFiles ?? [];
        }
        catch (Exception exception) when (exception is FormatException or InvalidDataException)
        {
            D.LogError($"The list of fetched drives is damaged, so it begins anew. {exception.Message}");
            return [];
        }
    }
}
