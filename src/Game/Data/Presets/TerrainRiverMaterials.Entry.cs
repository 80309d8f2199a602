/*
 * Pairs a material, which may be null, with a name.
 */
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Data.Presets;

public sealed partial class TerrainRiverMaterials
{
    public sealed class Entry
    {
        public string Name = "New Material";
        public Material? Material;
    }
}
