using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;

namespace Korvalo.Game.Screens.Garage;

/// <summary>All levels of a bike's upgrades as a ramp: those that are done, and those that are looked at.</summary>
public sealed class BikeUpgradeLevelPreview : UIElement
{
    private readonly List<BikeUpgradePreviewSingle> _levels = [];

    public BikeUpgradeLevelPreview()
        : base("levels") => Layout = new RowLayout(6f) { Alignment = Spot.BottomLeft, Padding = new Insets(30f, 30f, 60f, 8f) };

    public IReadOnlyList<BikeUpgradePreviewSingle> Levels => _levels;

    /// <param name="chosen">Told the level that is pressed.</param>
    public void Fill(Bike bike, Action<int> chosen)
    {
        foreach (BikeUpgradePreviewSingle level in _levels) level.DestroyNow();
        _levels.Clear();
        List<BikeUpgrade> upgrades = BikeDataManager.Instance?.GetBikeUpgradeDataForBike(bike)?.ListOfUpgrades ?? [];
        for (int i = 0; i < upgrades.Count; i++)
        {
            int skin = upgrades[i].UnlockedSkinID;
            _levels.Add(new BikeUpgradePreviewSingle(i, skin < 0 ? null : ItemDataManager.Instance?.GetBikeItemDataWithIdForSlot(skin, ItemEquipmentSlotBike.Skin, bike), chosen));
        }

        Children.Add([.. _levels]);
    }

    /// <param name="done">The level that the bike has.</param>
    /// <param name="to">The last one that is looked at, from the one after that on.</param>
    public void Show(int done, int to)
    {
        foreach (BikeUpgradePreviewSingle level in _levels) level.Show(level.OwnLevel <= done, level.OwnLevel > done && level.OwnLevel <= to);
    }
}
