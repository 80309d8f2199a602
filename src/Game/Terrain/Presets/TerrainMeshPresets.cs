using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>Terrains to begin with, and what all terrains are painted with.</summary>
public sealed partial class TerrainMeshPresets : DataAsset
{
    public Material? BaseMaterial;
    public MeshGeneratorTerrainTextures? TextureLibrary;
    public TerrainRiverMaterials? RiverMaterials;
    public List<Entry> Presets = [];

    public Entry? GetPreset(int index) => Presets.IsNotNullAndHasIndex(index) ? Presets[index] : null;
}
