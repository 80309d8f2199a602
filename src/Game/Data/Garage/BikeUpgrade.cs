namespace Korvalo.Game.Data.Garage;

/// <summary>An upgrade of the older kind, which had one level for the whole bike.</summary>
public sealed class BikeUpgrade
{
    public int GemPrice;
    public int CointPrice;

    /// <summary>-1 for none.</summary>
    public int UnlockedSkinID = -1;
}
