using Korvalo.Engine.Content;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>Lets the check of all content find mistakes in the lists of levels. The game reads them on its own.</summary>
internal sealed class LevelListLoader : AssetLoader<LevelDataBuildResult>
{
    public override IReadOnlyList<string> Endings => [".json"];

    public override bool Owns(string path) => path.StartsWith("Json/Level", StringComparison.Ordinal);

    protected override LevelDataBuildResult Read(AssetFile file)
    {
        string json = File.ReadAllText(file.FullPath);
        bool isEmptyPack = json.Trim() == "[]" && file.Path != "Json/Levels.json";
        return isEmptyPack ? CreateFallback(file) : LevelDataBuildResult.Build(json);
    }

    protected override LevelDataBuildResult CreateFallback(AssetFile file) => new();
}
