using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Presets;

public sealed partial class MeshGeneratorTerrainTextures
{
    public sealed class Entry
    {
        public string Name = "New Texture";
        public Texture? Texture;
        public Vector2 Tiling = Vector2.One;

        /// <summary>What takes its place in land that wears a level's own colours.</summary>
        public string Colour = "field";
    }
}
