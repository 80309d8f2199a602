namespace Korvalo.Game.Data;

/// <summary>What sponsors make more of.</summary>
public enum SponsorBuff
{
    CoinGain = 0,
    BlueprintGain = 1,
    CoinJackpotChance = 2,
    BlueprintJackpotChance = 3,
}
