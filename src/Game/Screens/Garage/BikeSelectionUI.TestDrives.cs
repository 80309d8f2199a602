/*
 * Offers a ride on a bike that the player can't ride yet in return for an advert, and sees the
 * offer through. SetTestDriveButton decides what the open page shows; OnTestDrivePressed checks
 * again, then asks or explains a refusal. Consent goes to the bike data manager, whose
 * OnTestDriveWatched event leads to OnTestDriveBegun. That event is heard from OnStart to
 * OnDestroyed, but loaded adverts just between Open and Close of the garage's page.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using static Korvalo.Game.Screens.Framework.Confirmable;

namespace Korvalo.Game.Screens.Garage;

/// <content>Bikes that the player doesn't own can be tried out for an advert.</content>
public partial class BikeSelectionUI
{
    private const string Title = "Test Drive";

    /// <summary>So many levels before the one that is named it can be tried already.</summary>
    private const int LevelsAhead = 2;

    /// <summary>
    /// A negative level means that the bike has no test drive: no button is offered and
    /// IsTestDriveUnlocked says no.
    /// </summary>
    private int TestDriveLevel => bikeTestDriveUnlockAtLevelSO.GetBikeTestDriveLevel(CurrentBike);

    /// <summary>Whether a bike can be tried out now.</summary>
    public bool GetTestDriveActivityForBike(Bike bike) =>
        AdManager.IsInitialized && Bikes is { IsTestDriveOn: false } && IsTestDriveUnlocked(bike) && !CanEquipBike(bike);

    /// <summary>Shows the button for a test drive where there can be one. Where nobody provides adverts, there is none.</summary>
    public void SetTestDriveButton()
    {
        bool isOffered = AdManager.IsInitialized && TestDriveLevel >= 0 && !CanEquipCurrentBike() && Bikes is { IsTestDriveOn: false };
        // A bike whose level isn't reached is still offered. The second argument tells the page
        // whether it is unlocked, and a press on a locked one explains why.
        _page?.ShowTestDrive(isOffered, IsTestDriveUnlocked(CurrentBike));
    }

    public void OnTestDrivePressed()
    {
        if (Bikes is not { } bikes) return;
        BikeDataSO bike = bikes.GetBikeDataForBike(CurrentBike);
        // The order decides which refusal is heard: a test drive under way comes first, then the
        // level, and a missing advert last.
        if (bikes.IsTestDriveOn) Tell(Title, "Test drive ad already watched with a different bike", bike);
        else if (!IsTestDriveUnlocked(CurrentBike)) Tell("Test Drive Locked", $"Test drive unlocks at level {TestDriveLevel}", bike);
        else if (!AdManager.IsAdAvailable(AdManager.AdType.testdrive)) ConfirmableTemplateProvider.NoAdAvailable();
        else Ask(bike);
    }

    protected override void OnStart() => Bikes?.OnTestDriveWatched += OnTestDriveBegun;

    protected override void OnDestroyed() => Bikes?.OnTestDriveWatched -= OnTestDriveBegun;

    private static void Tell(string title, string text, BikeDataSO bike) => new Builder()
        .SetTitleAndDescr(title, text)
        .SetImage(bike.BikeSprite)
        .SetLeftButton(null)
        .SetRightButton(null)
        .SetMiddleButton(new ButtonArgs("Close", ButtonArgs.DefaultWidth, GenericButtonType.Negative))
        .BuildAndOpen();

    private static void Ask(BikeDataSO bike) => new Builder()
        .SetTitleAndDescr(Title, $"Do you want to test drive the {bike.Name}?")
        .SetImage(bike.BikeSprite)
        .SetLeftButton(null)
        .SetRightButton(new ButtonArgs(isAd: true))
        .SetRightCallback(() => Bikes?.TryToShowTestDriveAd(bike.BikeType))
        .BuildAndOpen();

    /// <summary>
    /// With a level of 10 the bike opens once the highest open level is 8. Without a level manager
    /// the comparison with null is false, so it stays locked.
    /// </summary>
    private bool IsTestDriveUnlocked(Bike bike) =>
        bikeTestDriveUnlockAtLevelSO.GetBikeTestDriveLevel(bike) is var level and >= 0
        && LevelDataManager.Instance?.GetHighestOpenLevelNumber() >= level - LevelsAhead;

    private void ListenToAdverts() => AdManager.AdLoaded += SetTestDriveButton;

    private void LeaveAdverts() => AdManager.AdLoaded -= SetTestDriveButton;

    /// <summary>The advert is over: on to the levels, with the bike to try.</summary>
    private void OnTestDriveBegun()
    {
        // Asks for the bike on trial and not for CurrentBike, since the garage may show another
        // one by now.
        BikeDataSO bike = Bikes!.GetBikeDataForBike(Bikes.GetCurrentTestDriveBike());
        FirebaseAnalytics.SetTestDriveAdWatched($"{bike.BikeType}");
        Menu?.SetMainMenuState(MainMenuState.Levels);
        new Builder()
            .SetTitleAndDescr("Test drive unlocked", $"Unlocked test drive for {bike.Name}!")
            .SetImage(bike.BikeSprite)
            .SetStyle(GenericPopupUI.Style.Reward)
            .SetLeftButton(null)
            .SetRightButton(null)
            .SetMiddleButton(new ButtonArgs("Nice!"))
            .BuildAndOpen();
    }
}
