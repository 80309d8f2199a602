namespace Korvalo.Game.Data;

/// <summary>The weather of a level. Content holds the numbers.</summary>
public enum Weather
{
    Clear = 0,
    Snow = 1,
    Rain = 2,
    Sand = 3,
    Fog = 4,
    DenseFog = 5,
}
