namespace Korvalo.Game.Data;

/// <summary>What a road is made of. Content holds the numbers.</summary>
public enum RoadStyle
{
    Dirt = 0,
    Gravel = 1,
    Sand = 2,
    Snow = 3,
    roadDefault = 4,
}
