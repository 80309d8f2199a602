namespace Korvalo.Game.Scenery.Towns;

public partial class BuildingGenerator
{
    /// <summary>The kinds of buildings. Content holds the numbers.</summary>
    public enum GeneratorType
    {
        CityDay = 0,
        CityNight = 1,
        Empty = 2,
        GroundFloorNight = 3,
        Construction = 4,
        GroundFloorDay = 5,
    }
}
