namespace Korvalo.Game.Data;

/// <summary>The surroundings of a level. Content holds the numbers.</summary>
public enum Theme
{
    None = 0,
    Canyon = 1,
    Depot = 2,
    Industry = 3,
    City = 4,
    Forest = 5,
    Tropic = 6,
    CityNight = 7,
    Dunes = 8,
    Tundra = 9,
    Swamp = 10,
    Village = 11,
    OldTown = 12,
    Special = 13,
    Menu = 14,
}
