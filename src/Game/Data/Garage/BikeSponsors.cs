namespace Korvalo.Game.Data.Garage;

/// <summary>The sponsors that a bike brings.</summary>
public sealed class BikeSponsors
{
    public int ForOwningBike = 1;

    /// <summary>How many more come with each stage.</summary>
    public List<int> ForReachingStage = [1, 2, 3, 4];

    public int GetSponsorsAtStage(int stage) => ForOwningBike + ForReachingStage.Take(stage).Sum();
}
