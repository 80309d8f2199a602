using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Storage;

/// <summary>Where the player's own files live: saves, preferences, replays.</summary>
public static class DataFolder
{
    private const string Variable = "KORVALO_DATA";

    /// <summary>
    /// The folder of this player, which other users of the machine can't look into. The environment variable KORVALO_DATA puts
    /// it elsewhere, and so can code.
    /// </summary>
    public static string Path
    {
        get => field ??= Make(Choose());
        set;
    }

    /// <summary>The path of a file or folder in it.</summary>
    public static string Find(string name) => System.IO.Path.Combine(Path, name);

    /// <summary>Makes a folder, if it isn't there yet, that other users of the machine can't look into. Failures are logged.</summary>
    public static string Make(string folder)
    {
        const UnixFileMode own = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        try
        {
            if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
            else Directory.CreateDirectory(folder, own);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"A folder of the player can't be made, so nothing will be kept there. {exception.Message}", folder);
        }

        return folder;
    }

    private static string Choose()
    {
        string? chosen = Environment.GetEnvironmentVariable(Variable);
        if (!string.IsNullOrEmpty(chosen)) return System.IO.Path.GetFullPath(chosen);

        // It may not exist yet on a new machine.
        const Environment.SpecialFolderOption asNamed = Environment.SpecialFolderOption.DoNotVerify;
        return System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, asNamed), "Korvalo");
    }
}
