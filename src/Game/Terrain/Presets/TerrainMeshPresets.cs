using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>Terrains to begin with, and what all terrains are painted with.</summary>
public sealed class TerrainMeshPresets : DataAsset
{
    public Material? BaseMaterial;
    public MeshGeneratorTerrainTextures? TextureLibrary;
    public TerrainRiverMaterials? RiverMaterials;
    public List<Entry> Presets = [];

    public Entry? GetPreset(int index) => Presets.IsNotNullAndHasIndex(index) ? Presets[index] : null;

    public sealed class Entry
    {
        public string Name = "New Preset";

        /// <summary>How it is painted.</summary>
        public TerrainBlendSettings Blend = new();

        /// <summary>How it is shaped.</summary>
        public TerrainNoiseParameters Noise = new();

        /// <summary>What designers can choose from, in metres.</summary>
        public Vector2 NoiseHeightRange = new(0f, 20f);

        public Vector2 NoiseScaleRange = new(1f, 200f);
    }
}
