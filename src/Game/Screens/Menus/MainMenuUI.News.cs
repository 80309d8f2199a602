using Korvalo.Game.Data;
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

    /// <summary>Marks the way to what the shop has for this season, until the player has looked.</summary>
    private void TellOfSeason()
    {
        GlobalSettings.SeasonalEvent season = GlobalSettings.CurrentSeasonalEvent();
        if (season != GlobalSettings.SeasonalEvent.None && LocalDataManager.Instance?.LastSeasonalEventShopOpened != season) ShowSidebarNotification(show: true, MainMenuState.Shop);
    }

    /// <summary>Asks players who haven't begun with the week's event whether they want to. False if there is no need.</summary>
    private bool TryToShowNewEventPopup()
    {
        if (EventDataManager.Instance?.TakeInvitationToEvent() != true) return false;
        new Confirmable.Builder()
            .SetTitleAndDescr("New Event Available", "New event with rewards available, try it now?")
            .SetRightCallback(() => SetMainMenuState(MainMenuState.Events))
            .BuildAndOpen();
        return true;
    }

    private void OnBikeUnlocked(Bike bike, bool shouldEquip)
    {
        if (shouldEquip) CustomizeBikeUI?.SelectBikeWithID(bike);
        CustomizeBikeUI?.SetTestDriveButton();
    }

    private void OnSecondRoundToggled() =>
        Object.GetInChildren<LevelSelectionScrollView>(includeInactive: true)?.CHEAT_ToggleSecondRoundLevels();
}
