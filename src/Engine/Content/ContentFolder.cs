namespace Korvalo.Engine.Content;

/// <summary>Finds the game's content: the nearest folder "content" beside the program or above it.</summary>
public static class ContentFolder
{
    private static readonly Lazy<string> Root = new(Search);

    public static string Path => Root.Value;

    /// <summary>The path of a file or folder in it.</summary>
    public static string Find(string name) => System.IO.Path.Combine(Path, name);

    private static string Search()
    {
        for (string? at = AppContext.BaseDirectory; at is not null; at = System.IO.Path.GetDirectoryName(at))
        {
            string found = System.IO.Path.Combine(at, "content");
            if (Directory.Exists(found)) return found;
        }

        throw new DirectoryNotFoundException($"No folder \"content\" beside {AppContext.BaseDirectory} or above it.");
    }
}
