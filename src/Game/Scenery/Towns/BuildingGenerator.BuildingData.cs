namespace Korvalo.Game.Scenery.Towns;

public sealed partial class BuildingGenerator
{
    /// <summary>What tells one house from another on the same ground.</summary>
    public sealed class BuildingData
    {
        public GeneratorType GeneratorType = GeneratorType.CityDay;
        public int Floors = 5;

        /// <summary>Which of the fronts that lie side by side in the picture is shown. Ground floors draw theirs.</summary>
        public int FacadeTexture;
    }
}
