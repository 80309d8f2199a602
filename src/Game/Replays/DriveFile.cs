using System.Text;
using Korvalo.Common.Drives;
using Korvalo.Engine.Storage;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Replays;

/// <summary>A file that holds one drive.</summary>
public static class DriveFile
{
    /// <summary>Writes a drive in place of the one that may be there. What goes wrong is logged, and the old one stays.</summary>
    public static bool TrySave(string path, TrackData drive)
    {
        if (drive.GetCompressed() is not { } packed) return false;
        try
        {
            // Here missing texts are written as empty ones.
            string json = JsonHelpers.Serialize(packed with { E = packed.E ?? "" });
            SafeFile.Write(path, Encoding.UTF8.GetBytes(json));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            D.LogError($"The drive could not be kept. {exception}", path);
            return false;
        }
    }

    /// <summary>Answers nothing where there is no file, and where it can't be read, which is logged.</summary>
    public static TrackData? Load(string path)
    {
        var file = new FileInfo(path);
        if (!file.Exists) return null;
        try
        {
            if (file.Length > TrackDataCompressed.LongestText) throw new InvalidDataException("The file is far too long for a drive.");
            return TrackDataCompressed.Parse(File.ReadAllText(path));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            D.LogError(exception.ToString(), path);
            return null;
        }
    }
}
