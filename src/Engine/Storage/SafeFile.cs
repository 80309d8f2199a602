using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Storage;

/// <summary>
/// Writes files so that at any moment, and after any crash, either the old or the new content is there in full.
/// What is being written stands beside the file, with ".tmp" at its end.
/// </summary>
public static class SafeFile
{
    public const string UnfinishedEnding = ".tmp";

    /// <summary>Writes a file, in place of the one that may be there.</summary>
    /// <param name="backup">Where the old file goes, in place of an older backup. Without it nothing is kept.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? backup = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string unfinished = path + UnfinishedEnding;
        using (FileStream file = File.Create(unfinished))
        {
            file.Write(content);

            // Down to the disk: otherwise a crash of the machine could leave the new name on an empty file.
            file.Flush(flushToDisk: true);
        }

        Replace(unfinished, path, backup);
    }

    /// <summary>Puts a finished file in the place of another, which may be missing.</summary>
    /// <inheritdoc cref="Write"/>
    public static void Replace(string finished, string path, string? backup = null)
    {
        if (!File.Exists(path))
        {
            File.Move(finished, path);
            return;
        }

        try
        {
            File.Replace(finished, path, backup, ignoreMetadataErrors: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or PlatformNotSupportedException)
        {
            Log.Warning($"Could not be replaced together with its backup, so it is done one after the other. {exception.Message}", path);
            if (backup is not null) File.Copy(path, backup, overwrite: true);
            File.Move(finished, path, overwrite: true);
        }
    }
}
