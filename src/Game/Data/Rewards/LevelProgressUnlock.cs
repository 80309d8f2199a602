namespace Korvalo.Game.Data.Rewards;

/// <summary>A reward on the way through the levels.</summary>
public sealed class LevelProgressUnlock
{
    /// <summary>Saves know by it what has been claimed.</summary>
    public int RewardID;

    /// <summary>The place of the level behind which it waits.</summary>
    public int UnlocksAfterLevel;

    public RewardData Reward = new();

    /// <summary>Room for its marker on the map.</summary>
    public int RequiredPixelInLevelSelection = 25;
}
