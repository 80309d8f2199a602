using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Towns;

namespace Korvalo.Game.Terrain.Presets;

public sealed partial class BuildingCreatorDataSO
{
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
