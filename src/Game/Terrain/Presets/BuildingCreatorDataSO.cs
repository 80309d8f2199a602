using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Towns;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Presets;

/// <summary>How each kind of building looks.</summary>
public sealed class BuildingCreatorDataSO : DataAsset
{
    public List<BuildingData> buildings = [];

    /// <summary>A kind that isn't listed looks like the first one.</summary>
    public BuildingData GetData(BuildingGenerator.GeneratorType type)
    {
        if (buildings.Find(data => data.Generator == type) is { } building) return building;
        D.LogError($"Unknow type? {type} you can set it here", this);
        return buildings[0];
    }

    /// <summary>The picture of a building holds several fronts side by side. Sizes are metres.</summary>
    public sealed class BuildingData
    {
        /// <summary>For designers.</summary>
        public string Name = "";

        public BuildingGenerator.GeneratorType Generator;
        public Material? BuildingMaterial;
        public int FacadeCountInTexture = 8;
        public int FacadeCountInRoofTexture = 4;

        /// <summary>Of one front.</summary>
        public int WindowsPerRow = 1;

        public int WindowsPerColumn = 1;
        public int WindowWidth = 4;
        public int WindowHeight = 4;
        public int RoofTileWidth = 16;
        public int RoofTileHeight = 16;
    }
}
