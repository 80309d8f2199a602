using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus;

/// <content>The ways into the menu and through it.</content>
public partial class MainMenuUI
{
    /// <summary>The player comes back from a level.</summary>
    public void OpenMainMenu(bool toLevels)
    {
        MainMenuState state = HasScreen(openThisUponEnteringMenu) ? openThisUponEnteringMenu : MainMenuState.CustomizeBike;
        openThisUponEnteringMenu = MainMenuState.Null;
        SetMainMenuState(state);
        SecretCollectibleManager.Instance?.SaveSecretCollectibleData();
        SoundController.Instance?.PlayMenuMusic();
        AdConsentHandler.AskConsentIfShould();
    }

    public void OpenBikeCustomization() => SetMainMenuState(MainMenuState.CustomizeBike);

    public void OnSideBarLevelSelectionClicked() => SetMainMenuState(MainMenuState.Levels);

    public void OpenSettingsScreen() => PopupController.Instance?.EnqueueRequest(CustomContentType.Settings);

    /// <summary>Says with a dot on its tab that there is something new behind it, unless the player is there.</summary>
    public void ShowSidebarNotification(bool show, MainMenuState state) => _sideBar.ShowNotification(show && state != _state, state);

    /// <summary>Lets the counter of a currency flash of which there is not enough.</summary>
    public void NotEnoughResourceFlash(Currency resource) => TopBarUI.FlashNoResources(resource);

    /// <summary>Shows what new sponsors bring.</summary>
    public void ShowSponsorsGainedThenOpenTrack()
    {
    }
}
