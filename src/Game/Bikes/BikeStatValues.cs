namespace Korvalo.Game.Bikes;

/// <summary>What the upgrades of a bike make of it: 1 is the base of acceleration, rotation and jump, 2 their usual best.</summary>
public readonly record struct BikeStatValues(float Acceleration, float Rotation, float TopSpeed01, float Jump)
{
    public static BikeStatValues Stock => new(1f, 1f, 0f, 1f);

    public static BikeStatValues FullyUpgraded => new(2f, 2f, 1f, 1.3f);
}
