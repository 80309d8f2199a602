using Korvalo.Engine.Hosting;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Garage;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The garage of a player who owns four bikes, one of them well on its way.</summary>
public sealed class GarageExhibit : Exhibit
{
    public override string Description => "The garage: bikes to choose and to want, upgrades, and what a new stage looks like.";

    public override void Open(Host host)
    {
        MainMenuUI menu = MenuExhibit.Begin(host);
        BikeDataManager bikes = BikeDataManager.Instance!;
        foreach (Bike bike in (ReadOnlySpan<Bike>)[Bike.Trial, Bike.RoyalEnfield, Bike.Monkey]) bikes.UnlockBike(bike, shouldEquip: false);
        bikes.UpgradeBikeToStage(Bike.Motocross, 2);
        BikeUpgradeLevel levels = bikes.GetOrCreateUpgradeLevel(Bike.Motocross);
        (levels.TopSpeed, levels.Acceleration, levels.Rotation, levels.Jump) = (14, 13, 15, 11);
        bikes.SetCurrentBike(Bike.Motocross);
        BikeSelectionUI garage = menu.CustomizeBikeUI!;
        menu.OpenGarage();
        Step("next", garage.SelectPreviousBike);
        Step("last", garage.SelectPreviousBike);
        Step("back", () => garage.SelectBikeWithID(Bike.Motocross));
        Step("upgrades", garage.OnUpgradeButtonsPressed);
        Step("bought", () => menu.UpgradeBikeWindow!.OnUpgradeButtonClicked(BikeStats.TopSpeed));
        Step("ready", () =>
        {
            (levels.TopSpeed, levels.Acceleration, levels.Jump) = (15, 15, 15);
            menu.UpgradeBikeWindow!.RefreshUpgradeUI(instantSliders: false);
        });
        Step("stage", () => menu.UpgradeBikeWindow!.UpgradeStage());
        LocalDataManager.Instance!.SetCurrency(220, Currency.Gems);
    }
}
