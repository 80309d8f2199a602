namespace Korvalo.Forge.Economy;

/// <summary>What each player has some day.</summary>
internal enum EconomyGoal
{
    FirstUpgrade = 0,
    SecondBike = 1,
    FirstChest = 2,
    AllBikes = 3,
}
