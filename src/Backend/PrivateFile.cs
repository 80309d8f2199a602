namespace Korvalo.Backend;

/// <summary>Files and folders that no other user of the machine may read.</summary>
public static class PrivateFile
{
    private const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Closes a file for all others, and makes it if there is none. Whatever is secret is written only then.</summary>
    public static void Close(string path)
    {
        if (OperatingSystem.IsWindows()) return;
        using (File.Open(path, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.ReadWrite, UnixCreateMode = Owner }))
        {
        }

        File.SetUnixFileMode(path, Owner);
    }

    public static void CreateFolder(string path)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, Owner | UnixFileMode.UserExecute);
    }
}
