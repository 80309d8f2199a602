namespace Korvalo.Game.Data;

/// <summary>What can be upgraded on a bike. Lists of stats are in this order.</summary>
public enum BikeStats
{
    Acceleration = 0,
    Rotation = 1,
    TopSpeed = 2,
    Jump = 3,
}
