namespace Korvalo.Game.Data;

/// <summary>How good a bike is to begin with.</summary>
public enum BikeTier
{
    Tier1 = 1,
    Tier2 = 2,
    Tier3 = 3,
}
