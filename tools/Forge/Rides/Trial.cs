namespace Korvalo.Forge.Rides;

/// <summary>Something a bike must be able to do, and how to find out whether it does.</summary>
public readonly record struct Trial(string Name, string Wanted, Func<TrialBike, Outcome> Ride);
