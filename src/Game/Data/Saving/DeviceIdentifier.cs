using System.Text;
using Korvalo.Engine.Storage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Saving;

/// <summary>
/// A random text that the player's account knows this device by. It has a file of its own, so that it outlives the deletion of
/// all progress and preferences.
/// </summary>
internal static class DeviceIdentifier
{
    private const string FileName = "device";

    /// <summary>The text of a folder, made at the first call.</summary>
    public static string Find(string folder)
    {
        string path = Path.Combine(folder, FileName);
        try
        {
            if (File.Exists(path) && File.ReadAllText(path) is { Length: > 0 } known) return known;
            string made = Make();
            SafeFile.Write(path, Encoding.ASCII.GetBytes(made));
            return made;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            D.LogError($"The device's identifier can't be kept, so an account will not know it again. {exception.Message}");
            return Make();
        }
    }

    public static string Make() => Guid.NewGuid().ToString("N");
}
