/*
 * Holds one named water material, which GetMaterial finds by list position.
 */
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Presets;

public sealed partial class TerrainRiverMaterials
{
    public sealed class Entry
    {
        public string Name = "New Material";
        public Material? Material;
    }
}
