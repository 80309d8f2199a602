/*
 * Prepares a player's garage on the main menu, then registers steps that choose a bike, buy and
 * stage upgrades, and try out two single widgets. The steps share the locals of Open, so they work
 * on the same menu, bike data and upgrade levels. Their order matters: "steps" puts a page into
 * the menu, and "own" looks that page up to destroy it before it adds its row.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.UI;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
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
        Career.FillGarage();
        // Held in a local because "ready" raises this very object later; 13 and 11 leave both
        // stats short of the 15 set there.
        BikeUpgradeLevel levels = bikes.GetOrCreateUpgradeLevel(Bike.Motocross);
        (levels.Acceleration, levels.Jump) = (13, 11);
        BikeSelectionUI garage = menu.CustomizeBikeUI!;
        menu.OpenGarage();
        Step("next", garage.SelectPreviousBike);
        Step("last", garage.SelectPreviousBike);
        Step("back", () => garage.SelectBikeWithID(Bike.Motocross));
        Step("upgrades", garage.OnUpgradeButtonsPressed);
        Step("bought", () =>
        {
            // The window is told only when the purchase went through, so a refused one changes
            // nothing on it.
            if (bikes.TryBuyStatUpgrade(Bike.Motocross, BikeStats.TopSpeed)) menu.UpgradeBikeWindow!.OnStatUpgradeApplied(BikeStats.TopSpeed);
        });
        Step("ready", () =>
        {
            (levels.TopSpeed, levels.Acceleration, levels.Jump) = (15, 15, 15);
            // The levels above were written directly, past any purchase, so the window has to be
            // asked to show them.
            menu.UpgradeBikeWindow!.RefreshUpgradeUI(instantSliders: false);
        });
        Step("stage", () => menu.UpgradeBikeWindow!.UpgradeStage());
        Step("steps", () =>
        {
            menu.SetMainMenuState(MainMenuState.Garage);
            BikeDataSO bike = bikes.GetBikeDataForBike(Bike.Trial);
            bikes.BikeDataStorageSO.DefaultMaxLevels = 10;
            // Ten upgrades to match the ten levels: prices run from 2 to 11 gems, the fourth entry
            // (i = 3) unlocks skin 4, the eighth (i = 7) skin 5, and the others carry -1.
            bike.BikeUpgrades = new BikeUpgrades { ListOfUpgrades = [.. Enumerable.Range(0, 10).Select(static i => new BikeUpgrade { GemPrice = 2 + i, UnlockedSkinID = i is 3 ? 4 : i is 7 ? 5 : -1 })] };
            bikes.SetCurrentBike(Bike.Trial);
            for (int i = 0; i < 5; i++) bikes.OnLevelUpgradeBought(Bike.Trial);
            var page = new BikeUpgradeUI();
            menu.Object.GetInChildren<GaragePage>()!.IsActiveItself = false;
            menu.ContinueButton.IsActiveItself = false;
            menu.Object.GetInChildren<LayoutBox>()!.Children.Add(page);
        });
        Step("own", () =>
        {
            menu.Object.GetInChildren<BikeUpgradeUI>()!.Destroy();
            menu.SetMainMenuState(MainMenuState.CustomizeBike);
            var row = new BikeSelectionSlider { Place = Place.BottomLeft(60f, 180f, 900f, 190f) };
            menu.Object.GetInChildren<LayoutBox>()!.Children.Add(row);
            row.OnChangeBikePressed();
        });
        Career.Earn(coins: 12480, gems: 220, parts: 900);
    }
}
