using Korvalo.Engine.Content;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <summary>When each bike can be tried out.</summary>
public sealed class BikeTestDriveUnlockAtLevel : DataAsset
{
    /// <summary>At the place of each bike's number.</summary>
    public List<BikeTestDriveLevel> TestDriveUnlockedAt = [];

    /// <summary>The level that a bike can be tried out from; -1 for never.</summary>
    public int GetBikeTestDriveLevel(Bike bike) =>
        TestDriveUnlockedAt.IsNotNullAndHasIndex((int)bike) ? TestDriveUnlockedAt[(int)bike].UnlockAtLevel : -1;

    /// <summary>One of those that came last, to advertise it.</summary>
    /// <param name="top">How many of them to choose from.</param>
    public Bike GetHighestAvailableTestDrives(int top)
    {
        int highest = LevelDataManager.Instance?.GetHighestOpenLevelNumber() ?? 0;
        BikeTestDriveLevel[] last =
        [
            .. TestDriveUnlockedAt.Where(bike => bike.UnlockAtLevel >= 0 && bike.UnlockAtLevel < highest).OrderBy(static bike => bike.UnlockAtLevel).TakeLast(top),
        ];
        return last.Length > 0 ? last[Random.Shared.Next(last.Length)].BikeType : Bike.Trial;
    }
}
