namespace Korvalo.Game.Data.Garage;

/// <summary>When a bike can be tried out.</summary>
public sealed class BikeTestDriveLevel
{
    /// <summary>For those who read the list.</summary>
    public string BikeName = "";

    public Bike BikeType;

    /// <summary>The place in the order of levels that the player has to reach; -1 for never.</summary>
    public int UnlockAtLevel = -1;
}
