using Korvalo.Engine.Content;

namespace Korvalo.Forge.Levels;

/// <summary>The designs of levels, beside the game's content: design/levels/85.json is that of level 85.</summary>
public sealed class DesignFolder
{
    private const string Levels = "levels";

    private readonly AssetStore _designs = new(Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "design"), ContentTypes.OfProgram);

    /// <summary>The names of all levels that have a design.</summary>
    public IEnumerable<string> Names => Directory.EnumerateFiles(_designs.GetFullPath(Levels), "*.json").Select(static file => Path.GetFileNameWithoutExtension(file)!).Order();

    /// <exception cref="InvalidDataException">There is no such design.</exception>
    public LevelDesign Read(string level)
    {
        string path = $"{Levels}/{level}.json";
        return _designs.Has(path) ? _designs.Load<LevelDesign>(path) : throw new InvalidDataException("There is no such design.");
    }

    public void Write(string level, string text) => File.WriteAllText(_designs.GetFullPath($"{Levels}/{level}.json"), text);
}
