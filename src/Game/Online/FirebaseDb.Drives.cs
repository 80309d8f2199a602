using System.Security.Cryptography;
using System.Text;
using Korvalo.Common.Drives;
using Korvalo.Engine.Storage;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Online;

/// <content>Drives that friends send each other. As long as there is no service that all players share, they lie in a folder of this device.</content>
public static partial class FirebaseDb
{
    /// <summary>Fetches a drive. In a later frame one of the two is called, and only one.</summary>
    /// <param name="errorCallback">There is no such drive, or it is damaged.</param>
    public static void GetChallengeDrive(string address, Action<TrackData> callback, Action? errorCallback) => GameWorld.Current.Post(() =>
    {
        if (Read(address) is { } drive) callback(drive);
        else errorCallback?.Invoke();
    });

    /// <summary>What the service does with a drive that somebody sends.</summary>
    internal static void KeepChallengeDrive(string address, TrackDataCompressed drive) =>
        SafeFile.Write(GetPath(address), Encoding.UTF8.GetBytes(StringCompression.Compress(drive)));

    private static TrackData? Read(string address)
    {
        string path = GetPath(address);
        if (!File.Exists(path)) return null;
        try
        {
            return TrackDataCompressed.ParsePacked(File.ReadAllText(path));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            D.LogError("Error fetching data: " + exception);
            return null;
        }
    }

    /// <summary>Addresses come from others, so none of them may name a file.</summary>
    private static string GetPath(string address) =>
        DataFolder.Find(Path.Combine("Drives", "Sent", Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(address)))));
}
