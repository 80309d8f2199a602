namespace Korvalo.Game.Data.Rewards;

public partial class RewardData
{
    /// <summary>What a reward consists of. Content holds the numbers.</summary>
    public enum Type
    {
        Bike = 0,
        BikeItem = 1,
        Character = 2,
        Currency = 3,
        BikeUpgrade = 4,
        RandomItem = 5,
        Box = 6,
        LeagueShield = 7,
        Brasshaven = 8,
    }
}
