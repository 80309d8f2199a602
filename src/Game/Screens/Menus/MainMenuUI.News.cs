using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <content>What the menu shows as soon as it happens.</content>
public partial class MainMenuUI
{
    private void ListenToData()
    {
        PlayerNotices.Added += TellNotices;
        LocalDataManager.CurrencyLacking += NotEnoughResourceFlash;
        BikeDataManager.BikeUnlocked += OnBikeUnlocked;
        LevelDataManager.SecondRoundToggled += OnSecondRoundToggled;
        EventDataManager.Instance?.EventStarted += TellOfEvent;
    }

    private void LeaveData()
    {
        PlayerNotices.Added -= TellNotices;
        LocalDataManager.CurrencyLacking -= NotEnoughResourceFlash;
        BikeDataManager.BikeUnlocked -= OnBikeUnlocked;
        LevelDataManager.SecondRoundToggled -= OnSecondRoundToggled;
        EventDataManager.Instance?.EventStarted -= TellOfEvent;
    }

    /// <summary>In a level they wait until the player is back.</summary>
    private void TellNotices()
    {
        if (_state != MainMenuState.Null) PopupController.Instance?.TellNotices();
    }

    /// <summary>Marks the way to it, once a week.</summary>
    private void TellOfEvent()
    {
        if (_state != MainMenuState.Null && EventDataManager.Instance?.TakeNewsOfEvent() == true) ShowSidebarNotification(show: true, MainMenuState.Events);
    }

    private void OnBikeUnlocked(Bike bike, bool shouldEquip)
    {
        if (shouldEquip) CustomizeBikeUI?.SelectBikeWithID(bike);
        CustomizeBikeUI?.SetTestDriveButton();
    }

    private void OnSecondRoundToggled() =>
        Object.GetInChildren<LevelSelectionScrollView>(includeInactive: true)?.CHEAT_ToggleSecondRoundLevels();
}
