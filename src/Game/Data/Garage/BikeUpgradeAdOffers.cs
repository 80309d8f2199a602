namespace Korvalo.Game.Data.Garage;

/// <summary>Upgrades that the player can have for watching an advert.</summary>
public static partial class BikeUpgradeAdOffers
{
    /// <summary>A run begins: what was offered before is gone.</summary>
    public static void OnLevelStarted()
    {
    }

    public static void OnStageUpgraded(Bike bike)
    {
    }
}
