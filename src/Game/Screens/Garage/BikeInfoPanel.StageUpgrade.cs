namespace Korvalo.Game.Screens.Garage;

public sealed partial class BikeInfoPanel
{
    /// <summary>A stage that was just bought.</summary>
    /// <param name="Stage">The one that the bike has now.</param>
    /// <param name="SponsorsGained">How many more there are, of all bikes.</param>
    /// <param name="Sponsors">How many there are now.</param>
    /// <param name="UnlockedSkins">The paint jobs that came with it.</param>
    public sealed record StageUpgrade(Bike Bike, int Stage, int SponsorsGained, int Sponsors, IReadOnlyList<int> UnlockedSkins);
}
