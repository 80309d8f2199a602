/*
 * Keys the scatter presets that GetPreset searches. Content stores the numbers, so a new kind
 * needs an unused one, such as 18; shifting the rest would turn a stored 8, TreesCanyon, into
 * another kind.
 */
namespace Korvalo.Game.Terrain.Presets;

public sealed partial class ScatterObjectPresetSO
{
    /// <summary>Content holds the numbers.</summary>
    public enum Preset
    {
        None = 0,
        Cars = 1,
        Construction = 2,
        Crowd = 3,
        NeonSignsHorizontal = 4,
        NeonSignsVertical = 5,
        Rooftop = 6,
        Warehouse = 7,
        TreesCanyon = 8,
        TreesForest = 9,
        TreesTundra = 10,
        TreesSwamp = 11,
        TreesVillage = 12,
        FoliageCanyon = 13,
        FoliageForest = 14,
        FoliageTundra = 15,
        FoliageSwamp = 16,
        FoliageVillage = 17,
    }
}
