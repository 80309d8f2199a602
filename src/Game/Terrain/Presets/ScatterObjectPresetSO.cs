using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>Things that are strewn over levels, for designers to begin with.</summary>
public sealed partial class ScatterObjectPresetSO : DataAsset
{
    public List<ScatterData> scatterPresets = [];

    public ScatterData? GetPreset(Preset p)
    {
        if (scatterPresets.Find(data => data.Preset == p) is { } preset) return preset;
        D.LogError($"Preset does not exist? {p} you can setup it here:", this);
        return null;
    }
}
