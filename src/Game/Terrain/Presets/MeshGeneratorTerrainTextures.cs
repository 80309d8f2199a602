using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>The pictures that terrain is painted with. Terrain knows them by their places.</summary>
public sealed class MeshGeneratorTerrainTextures : DataAsset
{
    public List<Entry?> Entries = [];

    public Entry? GetEntry(int index) => Entries.IsNotNullAndHasIndex(index) ? Entries[index] : null;

    /// <summary>For designers: one name for each picture.</summary>
    public string[] GetNames() =>
        [.. Entries.Select(static (entry, index) => entry is { Name.Length: > 0 } ? entry.Name : $"Texture {index}")];

    public sealed class Entry
    {
        public string Name = "New Texture";
        public Texture? Texture;
        public Vector2 Tiling = Vector2.One;

        /// <summary>What takes its place in land that wears a level's own colours.</summary>
        public string Colour = "field";
    }
}
