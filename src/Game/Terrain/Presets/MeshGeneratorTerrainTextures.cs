using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>The pictures that terrain is painted with. Terrain knows them by their places.</summary>
public sealed partial class MeshGeneratorTerrainTextures : DataAsset
{
    public List<Entry?> Entries = [];

    public Entry? GetEntry(int index) => Entries.IsNotNullAndHasIndex(index) ? Entries[index] : null;

    /// <summary>For designers: one name for each picture.</summary>
    public string[] GetNames() =>
        [.. Entries.Select(static (entry, index) => entry is { Name.Length: > 0 } ? entry.Name : $"Texture {index}")];
}
