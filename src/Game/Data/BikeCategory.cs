namespace Korvalo.Game.Data;

/// <summary>The kind of bike, by its looks.</summary>
public enum BikeCategory
{
    Dirt = 0,
    Heavy = 1,
    OldSchool = 2,
    Special = 3,
}
