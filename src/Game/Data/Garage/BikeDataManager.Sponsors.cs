using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <content>What bikes bring: sponsors and gems.</content>
public sealed partial class BikeDataManager
{
    /// <summary>The sponsors that a bike brings now; none if it isn't owned.</summary>
    public int GetSponsorsForBike(Bike bike) => GetSponsorsForBikeAtStage(bike, GetNewUpgradeLevelForBike(bike).Stage);

    public int GetSponsorsForBikeAtStage(Bike bike, int stage)
    {
        if (!IsBikeOpen(bike)) return 0;
        if (GetBikeDataForBike(bike).Sponsors is { } sponsors) return sponsors.GetSponsorsAtStage(stage);
        D.LogError($"{nameof(BikeDataManager)}: no sponsor data for bike {bike}");
        return 0;
    }

    public int GetMaxSponsorsForBike(Bike bike) => GetBikeDataForBike(bike).GetMaxSponsors();

    public int GetTotalSponsors()
    {
        if (LocalDataManager.Instance is not null) return GetOwnedBikes().Sum(bike => GetSponsorsForBike((Bike)bike.id));
        D.LogError("BikeDataManager: LocalDataManager is null, cannot count sponsors");
        return 0;
    }

    public int GetMaxTotalSponsors() => BikeDataStorageSO.GetMaxTotalSponsors();

    /// <summary>An icon with "2/11".</summary>
    public string GetSponsorsCollectedString(Bike bike) =>
        $"{Helpers.GetIconString(IconNames.Sponsor)} {GetSponsorsForBike(bike)}/{GetMaxSponsorsForBike(bike)}";

    /// <summary>An icon with "5/12", for the gems that the bike that is ridden has earned and those that there are.</summary>
    public string GetGemsCollectedString(Bike bike)
    {
        LevelDataManager levels = LevelDataManager.Instance!;
        int collected = levels.GetTotalCollectedGemsWithBikeIdentifier(GetLetter(bike));
        return $"{Helpers.GetIconString(IconNames.Gem)} {collected}/{levels.GetTotalGemsInLevels()}";
    }
}
