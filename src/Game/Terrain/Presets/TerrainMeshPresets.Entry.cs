using System.Numerics;

namespace Korvalo.Game.Terrain.Presets;

public sealed partial class TerrainMeshPresets
{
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
