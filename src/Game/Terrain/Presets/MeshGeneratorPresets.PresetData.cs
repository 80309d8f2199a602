using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Presets;

public sealed partial class MeshGeneratorPresets
{
    public sealed class PresetData
    {
        public Type Type = Type.Custom;
        public Material? Material;

        /// <summary>How many surfaces lie side by side in the picture.</summary>
        public int AtlasColumns = 1;

        /// <summary>Metres that one picture covers.</summary>
        public float TileWidth = 4f;

        public float TileDepth = 4f;

        /// <summary>The part of the picture that is used, from 0 to 1.</summary>
        public Vector2 xAxisTextureUsage = new(0f, 1f);

        public Vector2 yAxisTextureUsage = new(0f, 1f);
        public Colour DefaultVertexColor = Colour.Black;

        /// <summary>A copy belongs to no type, so that it can be changed freely.</summary>
        internal PresetData GetCopy()
        {
            var copy = (PresetData)MemberwiseClone();
            copy.Type = Type.Custom;
            return copy;
        }
    }
}
