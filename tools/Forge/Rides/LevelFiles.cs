using Korvalo.Engine.Content;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell.Packing;
using static Korvalo.Game.Data.Catalogue.LevelPackManager;

namespace Korvalo.Forge.Rides;

/// <summary>Where levels lie in the content folder: those of a pack in a folder of its own, all others side by side.</summary>
public static class LevelFiles
{
    public const string Folder = "levels";

    private const string Ending = ".json";

    /// <summary>The names of all levels, without those of their packs.</summary>
    public static IEnumerable<string> ListNames(AssetStore assets) => assets.ListFiles()
        .Where(static path => path.StartsWith(Folder + "/", StringComparison.Ordinal) && path.EndsWith(Ending, StringComparison.Ordinal))
        .Select(static path => Path.GetFileNameWithoutExtension(path)!);

    public static string GetPath(AssetStore assets, string level) => $"{Folder}/{GetScene(assets, level)}{Ending}";

    /// <summary>The scene that the game loads for a level, such as "85" or "Brasshaven/700".</summary>
    public static string GetScene(AssetStore assets, string level)
    {
        LevelPack? own = Enum.GetValues<LevelPack>().Where(pack => pack != LevelPack.MainLevels && IsIn(pack)).Select(static pack => (LevelPack?)pack).FirstOrDefault();
        return own is null ? level : $"{own}/{level}";

        bool IsIn(LevelPack pack)
        {
            string list = $"Json/LevelPack_{pack}.json";
            return assets.Has(list) && JsonHelpers.DeserializeObject<LevelData[]>(File.ReadAllText(assets.GetFullPath(list)))?.Any(listed => $"{listed.ID}" == level) == true;
        }
    }
}
