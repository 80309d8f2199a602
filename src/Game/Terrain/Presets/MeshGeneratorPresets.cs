using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>The surfaces of generated ground.</summary>
public sealed partial class MeshGeneratorPresets : DataAsset
{
    public List<PresetData> Presets = [];

    /// <summary>A surface that the caller may change; none for a type that isn't listed.</summary>
    public PresetData? GetPreset(Type t)
    {
        if (Presets.Find(preset => preset.Type == t) is { } preset) return preset.GetCopy();
        D.LogError("Type not defined in presets!", this);
        return null;
    }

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
