using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Cameras.Garage;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Tutorials;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Garage;

/// <summary>
/// The garage, where the player looks at all bikes one by one, rides them, tries them out and buys them. It holds the one bike that stands
/// there; its screens come and go.
/// </summary>
public partial class BikeSelectionUI : Component
{
    /// <summary>When each bike can be tried out.</summary>
    public BikeTestDriveUnlockAtLevel bikeTestDriveUnlockAtLevelSO = new();

    /// <summary>Where the bike stands.</summary>
    public SceneObject? BikeSpot;

    /// <summary>Turns it, and keeps it in the free part of the screen.</summary>
    public ShowStand? Stand;

    /// <summary>Leads the rider through the garage, if he is there.</summary>
    public CharacterMoveMenu? MoveCharacter;

    /// <summary>What he does there.</summary>
    public CharacterAnimationController? CharacterAnimations;

    /// <summary>Light and sparks that burst from the stand.</summary>
    public SceneObject? UpgradeParticles;

    private readonly UpgradeTutorial upgradeTutorial;
    private GaragePage? _page;

    public BikeSelectionUI() => upgradeTutorial = new UpgradeTutorial(() => _page?.UpgradeButton);

    /// <summary>The bike on show.</summary>
    public Bike CurrentBike { get; private set; } = Bike.Motocross;

    private static BikeDataManager? Bikes => BikeDataManager.Instance;

    private static MainMenuUI? Menu => MainMenuUI.Instance;

    /// <summary>The player owns a bike, or is trying it out.</summary>
    public static bool CanEquipBike(Bike bike) => Bikes is { } bikes && (bikes.IsBikeOpen(bike) || (bikes.IsTestDriveOn && bikes.GetCurrentTestDriveBike() == bike));

    public bool CanEquipCurrentBike() => CanEquipBike(CurrentBike);

    /// <summary>2 for the bike that is ridden, 1 for one that could be, 0 for one that can't.</summary>
    public int GetCurrentStateOfContinueButton() => CurrentBike == Bikes?.CurrentBike ? 2 : CanEquipCurrentBike() ? 1 : 0;

    /// <summary>Shows a bike. One that can be ridden is ridden from now on. A second press on one that can only be tried out asks for that.</summary>
    public void SelectBikeWithID(Bike id)
    {
        if (id == CurrentBike && Menu?.GetCurrentState() != MainMenuState.Tournament && GetTestDriveActivityForBike(id)) OnTestDrivePressed();
        Show(id);
    }

    public void SelectNextBike(bool isNext)
    {
        if (Bikes is not { } bikes) return;
        _page?.AnimateStep(isNext);
        Show(bikes.BikeDataStorageSO.GetNextBikeInOrderFromId(CurrentBike, isNext));
    }

    public void SelectPreviousBike() => SelectNextBike(isNext: false);

    /// <summary>Back to the bike that is ridden, whatever was looked at.</summary>
    public void SelectPreviouslySelectedBike()
    {
        if (Bikes is { } bikes) Show(bikes.CurrentBike);
    }

    public void ScrollToCurrentSelectedBike() => _page?.ScrollTo(CurrentBike);

    /// <summary>A second press on an owned bike leads to its upgrades. False for any other.</summary>
    public bool TryOpenUpgradeForSelectedBike(Bike id)
    {
        if (id != CurrentBike || Menu?.GetCurrentState() == MainMenuState.Tournament || Bikes?.IsBikeOpen(id) != true) return false;
        OnUpgradeButtonsPressed();
        return true;
    }

    /// <summary>Lets the player ride the bike on show. If that can't be, the one that is ridden is shown again.</summary>
    public void EquipCurrentBike(bool backToUI)
    {
        if (!CanEquipCurrentBike())
        {
            SelectPreviouslySelectedBike();
            return;
        }

        Bikes!.SetCurrentBike(CurrentBike);
        SetContinueButtonActivity();
    }

    /// <summary>Shows that the bike on show is the player's now.</summary>
    public void OnBikePurchased()
    {
        _page?.RefreshBike();
        EquipCurrentBike(backToUI: false);
    }

    /// <summary>There is a way on with a bike that can be ridden.</summary>
    public void SetContinueButtonActivity()
    {
        if (_page is not null && Menu is { } menu && menu.GetCurrentState() is not (MainMenuState.Tournament or MainMenuState.Shop))
            menu.ContinueButton.IsActiveItself = GetCurrentStateOfContinueButton() != 0;
    }

    public void OnContinueButtonPressed()
    {
        EquipCurrentBike(backToUI: false);
        Menu?.SetMainMenuState(MainMenuState.Levels);
    }

    /// <summary>Buys the bike on show, or rides it if that is done.</summary>
    public void TryToBuyBike()
    {
        if (GetCurrentStateOfContinueButton() != 0) OnContinueButtonPressed();
        else BikeConfirmable.OpenPurchase(Bikes?.GetBikeDataForBike(CurrentBike));
    }

    /// <summary>From the bike to who rides it.</summary>
    public void BackToPreviouslySelectedUI() => Menu?.OpenWardrobe();

    public void OnUpgradeButtonsPressed()
    {
        EquipCurrentBike(backToUI: false);
        upgradeTutorial.OnUpgradeViewOpened();
        Menu?.SetMainMenuState(MainMenuState.UpgradeBike);
    }

    /// <summary>The player has much to gain here, and hasn't found it yet.</summary>
    public bool IsUpgradeLessonDue => upgradeTutorial.IsLeadDue;

    /// <summary>Leads players here, once, who don't know yet what there is to do. False if there is no need.</summary>
    public bool TryShowUpgradeTutorial()
    {
        // Whoever has asked for another screen gets that.
        if (!upgradeTutorial.IsLeadDue || Menu is not { } menu || menu.GetCurrentState() != MainMenuState.CustomizeBike || !menu.HasScreen(MainMenuState.Garage)) return false;
        PlayerPrefsHelper.WasLedToUpgrades = true;
        menu.SetMainMenuState(MainMenuState.Garage);
        return true;
    }

    /// <summary>For developers: shows the way to the upgrades, whether the player knows it or not.</summary>
    public void ShowUpgradeTutorial() => upgradeTutorial.Show();

    /// <summary>Tells what upgrades are good for.</summary>
    public void ShowUpgradeTutorialExplainer(Action? closed) => upgradeTutorial.ShowExplainer(closed);

    /// <summary>The rider goes to where he stands in a state of the menu.</summary>
    public void MoveCharacterAccordingToState(MainMenuState toState, bool instant)
    {
        if (MoveCharacter?.MoveCharacterFromState(toState, LetRiderWait, instant) == true) CharacterAnimations?.SetAnimationState(CharacterAnimationState.Walk, useRandomPlaySpeed: false);
    }

    public void LetRiderWait() => CharacterAnimations?.SetAnimationState(CharacterAnimationState.Idle, useRandomPlaySpeed: true);

    public void LetRiderCheer() => CharacterAnimations?.SetAnimationState(CharacterAnimationState.Win, useRandomPlaySpeed: true);

    /// <summary>The garage's screen is seen.</summary>
    internal void Open(GaragePage page)
    {
        _page = page;
        Stand?.FreePart = page.Room;
        SelectPreviouslySelectedBike();
        ListenToAdverts();
        CoroutineRunner.WaitOneFrame(() =>
        {
            if (_page == page) upgradeTutorial.TryShow();
        });
    }

    /// <summary>Another screen follows. A bike that can't be ridden is never left there.</summary>
    internal void Close()
    {
        LeaveAdverts();
        upgradeTutorial.Hide();
        _page = null;
        if (BikeSpot.IsAlive()) SelectPreviouslySelectedBike();
    }

    private void Show(Bike id)
    {
        bool isChanged = id != CurrentBike;
        CurrentBike = id;
        SpawnBikeIfNecessary(id, isChanged || _spawned is null);

        // It may have been painted or upgraded elsewhere, or still wear a paint job that was only looked at.
        ShowStage();
        EquipWornSkin();
        if (isChanged) FlashBike(null);
        if (CanEquipCurrentBike() && Bikes!.CurrentBike != id) EquipCurrentBike(backToUI: false);
        _page?.ShowBike(id, isChanged);
        SetTestDriveButton();
        SetContinueButtonActivity();
        _page?.KeepFocus();
    }
}
