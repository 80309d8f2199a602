using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>The kinds of water. Terrain knows them by their places.</summary>
public sealed class TerrainRiverMaterials : DataAsset
{
    public List<Entry> Materials = [];

    public Material? GetMaterial(int index) => Materials.IsNotNullAndHasIndex(index) ? Materials[index].Material : null;

    public sealed class Entry
    {
        public string Name = "New Material";
        public Material? Material;
    }
}
