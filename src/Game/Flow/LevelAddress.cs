using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Flow;

/// <summary>Where the levels of packs lie. Levels of the main list have no address: they go by their id alone.</summary>
public static class LevelAddress
{
    /// <summary>The pack's key and the level's id take the places of the numbers.</summary>
    private const string Format = "Assets/Scenes/Levels/{0}/{1}";

    private const string Extension = ".json";

    private static readonly string Start = Format[..Format.IndexOf('{', StringComparison.Ordinal)];

    public static string Make(string packKey, int level) => string.Format(Format, packKey, level) + Extension;

    /// <summary>The scene at an address, by the name that it is loaded by; none if there is no such scene.</summary>
    public static string? FindScene(string? address, SceneSet scenes)
    {
        if (address is null || !address.StartsWith(Start, StringComparison.Ordinal)) return null;
        if (!address.EndsWith(Extension, StringComparison.Ordinal)) return null;
        string name = address[Start.Length..^Extension.Length];
        return scenes.Has(name) ? name : null;
    }
}
