/*
 * Loads all tables once, when it is built, so that each EconomyPlayer given this instance reads
 * the same data without loading it again.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Forge.Economy;

/// <summary>All that decides what players earn, and what that buys.</summary>
internal sealed class EconomyTables(AssetStore assets)
{
    /// <summary>
    /// Keeps the stored order and leaves out empty places; EconomyPlayer starts on the first bike.
    /// </summary>
    public IReadOnlyList<BikeDataSO> Bikes { get; } = [.. assets.Load<BikeDataStorageSO>("data/bikes.json").BikeDataSOsOrdered.OfType<BikeDataSO>()];

    public SponsorTrackSO Sponsors { get; } = assets.Load<SponsorTrackSO>("data/sponsor_track.json");

    public PlayerLevelDataSO PlayerLevels { get; } = assets.Load<PlayerLevelDataSO>("data/player_levels.json");

    public LevelDataBuildResult Levels { get; } = assets.Load<LevelDataBuildResult>("Json/Levels.json");

    /// <summary>By the level that they wait behind.</summary>
    public ILookup<int, RewardData> Unlocks { get; } =
        assets.Load<LevelProgressUnlocksSO>("data/level_unlocks.json").LevelProgressUnlocks.ToLookup(static unlock => unlock.UnlocksAfterLevel, static unlock => unlock.Reward);

    /// <summary>
    /// EconomyPlayer indexes this with the number of a rarity. That works only while BoxRarity
    /// counts up from 0 without gaps, as GetNames sorts by value.
    /// </summary>
    public ChestRarityData[] Chests { get; } = [.. Enum.GetNames<BoxRarity>().Select(rarity => assets.Load<ChestRarityData>($"data/chests/{rarity.ToLowerInvariant()}.json"))];
}
