/*
 * Keeps a list of scatter settings and looks them up by kind, in list order, so the first of two
 * entries with the same kind wins.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>Things that are strewn over levels, for designers to begin with.</summary>
public sealed partial class ScatterObjectPresetSO : DataAsset
{
    public List<ScatterData> scatterPresets = [];

    public ScatterData? GetPreset(Preset p)
    {
        // Hands out the listed object itself, not a copy, so whatever a caller changes in it shows
        // up in later lookups.
        if (scatterPresets.Find(data => data.Preset == p) is { } preset) return preset;
        // None gets here too unless an entry carries it; callers must expect null.
        D.LogError($"Preset does not exist? {p} you can setup it here:", this);
        return null;
    }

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
