namespace Korvalo.Game.Data.Garage;

/// <content>Upgrades of the older kind, which had one level for the whole bike. Older screens and saves know them.</content>
public sealed partial class BikeDataStorageSO
{
    public BikeUpgrades? GetBikeUpgradeData(Bike bike) => GetBikeDataForId(bike).BikeUpgrades;

    public BikeUpgrade? GetBikeUpgradeForSkinId(int id, Bike bike) =>
        GetBikeUpgradeData(bike)?.ListOfUpgrades.SingleOrDefault(upgrade => upgrade.UnlockedSkinID == id);

    /// <summary>The level that a paint job comes with, from 1 on; -1 if it comes with none.</summary>
    public int GetUnlockLevelForSkin(int id, Bike bike) =>
        GetBikeUpgradeForSkinId(id, bike) is { } upgrade ? GetBikeUpgradeData(bike)!.ListOfUpgrades.IndexOf(upgrade) + 1 : -1;

    /// <summary>A bike's four stats after the levels in between. Each level raises one stat, in turn, and the last one all.</summary>
    public float[] GetUpgradeModifiersFromLevelToLevel(int level, int wantedLevel, Bike bike)
    {
        BikeDataSO data = GetBikeDataForId(bike);
        int lastLevel = (data.BikeUpgrades?.ListOfUpgrades.Count ?? 0) - 1;
        float[] stats = [.. data.BaseStats];
        for (int i = level + 1; i <= wantedLevel; i++)
        {
            if (i == lastLevel)
            {
                data.MaxStats.CopyTo(stats, 0);
                continue;
            }

            int stat = (i + 1) % stats.Length;
            stats[stat] = float.Lerp(data.BaseStats[stat], data.MaxStats[stat], UpgradeStatCurve.At(i / (float)DefaultMaxLevels));
        }

        return stats;
    }
}
