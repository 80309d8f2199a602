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
}
