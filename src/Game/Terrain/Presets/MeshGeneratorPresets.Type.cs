/*
 * Keys the surface list that GetPreset searches; renumbering a member would make stored content
 * pick another surface, so new ones need unused numbers.
 */
namespace Korvalo.Game.Terrain.Presets;

public sealed partial class MeshGeneratorPresets
{
    /// <summary>Content holds the numbers.</summary>
    public enum Type
    {
        Custom = 0,
        Asphalt = 1,
        Concrete = 2,
        Dirt = 3,
        Gravel = 4,
        Grass = 5,
        Sand = 6,
        Snow = 7,
        WaterLight = 8,
        WaterDark = 9,
        WaterDirty = 10,
        WaterRiver = 11,
        WaterSwamp = 12,
    }
}
