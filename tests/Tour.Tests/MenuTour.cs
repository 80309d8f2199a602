/*
 * Spends a rich career's money in the garage and the shop, then checks the totals in the save.
 * LookAtBikes and DressUp both start in the main menu and have to lead back to it, since the next
 * step clicks there. Their purchases share one purse, so the expected sums hold for both together.
 */
using Korvalo.Common;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Tour.Tests;

/// <summary>Somebody who has come far spends what was earned.</summary>
public sealed class MenuTour : Tour
{
    /// <summary>
    /// Looked up anew at each use, so that a wait sees the stage change.
    /// </summary>
    private static BikeUpgradeLevel Upgrades => BikeDataManager.Instance!.GetNewUpgradeLevelForBike(Bike.Motocross);

    [ScreenFact]
    public void WhatIsBoughtIsStillThereTheNextTime()
    {
        Prepare(static () =>
        {
            Career.WinLevels(52);
            Career.Earn(coins: 60000, gems: 900, parts: 3000);
            Career.FillGarage();
        });
        Play(() =>
        {
            Visit.AwaitMenu();
            Show("start");
            LookAtBikes();
            DressUp();
            Click("Gear");
            Show("settings");
            Press("Escape");
        });
        Prepare(static () =>
        {
            LocalDataManager save = LocalDataManager.Instance!;
            // Net sums of everything above. Against what Earn gave, coins are up by 2700, gems
            // down by 70 and parts down by 700; a changed price or reward moves them.
            Assert.Equal((62700, 830, 2300), (save.Coins, save.Gems, save.Blueprints));
            Assert.Equal((3, "fi"), (Upgrades.Stage, save.CountryCode));
            Assert.Contains(save.PlayerOwnedHeadItems!, static item => item > 0);
        });
    }

    private void LookAtBikes()
    {
        Click("Garage");
        Show("garage");
        Click("Next");
        Show("next bike");
        Click("Previous");
        Click("Upgrade");
        Click("FREE");
        Show("free upgrade");
        Click("Watch Ad");
        Show("advert", after: 3f);
        // The advert ends in its own time, and the button for stage 3 needs the upgrade that it
        // pays.
        Await("The upgrade is there", static () => Upgrades.CanUpgradeStage());
        Click("Upgrade to Stage 3");
        Show("ceremony", after: 2f);
        Show("stage", after: 6f);
        Click("Tap to continue");
        Show("sponsors", after: 2f);
        Click("Info");
        Show("tutorial", after: 2f);
        Click("Press anywhere to go on");
        Press("Escape");
        Click("Back");
        Click("Back");
    }

    private void DressUp()
    {
        Click("Rider");
        Click("flag");
        Click("Element 18");
        Show("flags");
        Click("Ok");
        Show("rider");
        Click("Shop");
        // Several controls bear this name, and the number picks one of them.
        Click("thing", which: 1);
        Show("shop");
        Press("Return");
        Press("Return");
        Show("question");
        Press("Return");
        Show("bought", after: 2f);
        Visit.EndCeremony();
        Click("tab", which: 3);
        Show("exchange");
        Click("exchange", which: 1);
        Press("Return");
        Click("Back");
        Show("dressed");
        Click("Back");
    }
}
