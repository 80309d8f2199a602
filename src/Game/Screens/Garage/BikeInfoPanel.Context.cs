namespace Korvalo.Game.Screens.Garage;

public sealed partial class BikeInfoPanel
{
    /// <summary>Where it tells of a bike, and so what its button does.</summary>
    public enum Context
    {
        UpgradeMenu = 0,
        Customization = 1,
    }
}
