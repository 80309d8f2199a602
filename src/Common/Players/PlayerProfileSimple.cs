namespace Korvalo.Common.Players;

/// <summary>Who rides: what others see of a player in a race.</summary>
public sealed class PlayerProfileSimple
{
    public string? Name;

    /// <summary>Two letters for the country.</summary>
    public string? Flag;

    public bool IsMale;

    /// <summary>The item worn in each slot.</summary>
    public int[]? Items;

    public PlayerProfileCompressed GetCompressed() => new() { N = Name, F = Flag, M = IsMale, I = Items };
}
