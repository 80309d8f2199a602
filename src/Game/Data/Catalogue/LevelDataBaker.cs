using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>Reads the lists of levels from the content.</summary>
public static class LevelDataBaker
{
    /// <summary>The main list in the order of play; none if the file is missing or can't be read.</summary>
    public static LevelData[] GetLevelDataFromJson()
    {
        if (ReadText("Levels") is { } json) return JsonHelpers.DeserializeObject<LevelData[]>(json) ?? [];
        D.Log("Levels not found");
        return [];
    }

    /// <summary>The list of a pack in the order of play; none if the file is missing or can't be read.</summary>
    public static LevelData[] GetPackLevelDataFromJson(string packName)
    {
        try
        {
            if (ReadText("LevelPack_" + packName) is not { } json)
            {
                D.Log($"Pack '{packName}' not found");
                return [];
            }

            LevelData[] levels = JsonHelpers.DeserializeObject<LevelData[]>(json) ?? throw new InvalidDataException("It is no list.");
            if (!Enum.TryParse(packName, out LevelPackManager.LevelPack pack)) return levels;
            foreach (LevelData level in levels) level.Pack = pack;
            return levels;
        }
        catch (Exception exception)
        {
            D.Log($"Error loading pack '{packName}': {exception.Message}");
            return [];
        }
    }

    /// <summary>The text of a list, or nothing where there is no such file.</summary>
    /// <exception cref="IOException">The file is there, but can't be read.</exception>
    internal static string? ReadText(string name)
    {
        string path = GameWorld.Current.Assets.GetFullPath($"Json/{name}.json");
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }
}
