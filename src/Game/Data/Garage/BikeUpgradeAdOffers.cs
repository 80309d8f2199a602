namespace Korvalo.Game.Data.Garage;

/// <summary>Upgrades that the player can have for watching an advert.</summary>
public static partial class BikeUpgradeAdOffers
{
    public static void OnStageUpgraded(Bike bike)
    {
    }
}
