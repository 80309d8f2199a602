namespace Korvalo.Game.Tests;

/// <summary>A folder of its own for one test.</summary>
internal sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("korvalo-").FullName;

    public string Find(string name) => System.IO.Path.Combine(Path, name);

    /// <summary>Writes a file, with the folders above it, and says where it lies.</summary>
    public string Write(string name, string text)
    {
        string file = Find(name);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return file;
    }

    /// <summary>A thread that writes beside the game may still be at it for a moment.</summary>
    public void Dispose()
    {
        for (int left = 50; ; left--)
        {
            try
            {
                Directory.Delete(Path, recursive: true);
                return;
            }
            catch (IOException) when (left > 0)
            {
                Thread.Sleep(20);
            }
        }
    }
}
