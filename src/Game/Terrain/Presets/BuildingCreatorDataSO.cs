using Korvalo.Engine.Content;
using Korvalo.Game.Scenery.Towns;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>How each kind of building looks.</summary>
public sealed partial class BuildingCreatorDataSO : DataAsset
{
    public List<BuildingData> buildings = [];

    /// <summary>A kind that isn't listed looks like the first one.</summary>
    public BuildingData GetData(BuildingGenerator.GeneratorType type)
    {
        if (buildings.Find(data => data.Generator == type) is { } building) return building;
        D.LogError($"Unknow type? {type} you can set it here", this);
        return buildings[0];
    }
}
