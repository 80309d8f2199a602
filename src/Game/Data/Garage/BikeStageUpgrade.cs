using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <summary>The step from one stage of a bike to the next.</summary>
public sealed class BikeStageUpgrade
{
    public UpgradePrice Price = new(Currency.Gems, 0);

    /// <summary>The paint jobs that come with it.</summary>
    public List<int> UnlockedSkinIDs = [];
}
