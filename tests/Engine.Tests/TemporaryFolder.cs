/*
 * Makes a new folder in the system's temporary directory on construction and deletes it with
 * everything in it on Dispose.
 */
namespace Korvalo.Engine.Tests;

/// <summary>A folder of its own for one test.</summary>
internal sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("korvalo-").FullName;

    public string Write(string name, string text)
    {
        // Here Path alone means the property above, so the framework's class needs its full name.
        string path = System.IO.Path.Combine(Path, name);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
