using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus.Accounts;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Screens.Modes;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Screens.Shop;
using Korvalo.Game.Screens.Tournaments;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus;

/// <content>The ways into the menu and through it.</content>
public partial class MainMenuUI
{
    private bool _isNextRoundLost;
    private bool _hasRetriedSettingsFetch;

    /// <summary>The player comes back from a level.</summary>
    public void OpenMainMenu(bool toLevels)
    {
        MainMenuState state = HasScreen(openThisUponEnteringMenu) ? openThisUponEnteringMenu : MainMenuState.CustomizeBike;
        openThisUponEnteringMenu = MainMenuState.Null;
        SetMainMenuState(state);

        // The player sees the counters of the open menu count what the money boxes held.
        SecretCollectibleManager.Instance?.SaveSecretCollectibleData();
        SoundController.Instance?.PlayMenuMusic();
        AdConsentHandler.AskConsentIfShould();
        RetrySettingsFetch();
    }

    /// <summary>Asks what there is to ask after a ride.</summary>
    public void HandlePopUpsAfterLevel()
    {
        if (TournamentScreenUI.Instance is { CurrentTournamentState: TournamentScreenUI.TournamentState.OnGoing }) return;
        if (_state is MainMenuState.PvpScreen or MainMenuState.Friends or MainMenuState.Events or MainMenuState.League) return;
        if (CustomizeBikeUI?.TryShowUpgradeTutorial() == true || RaceNews.TryToShowLeaguePopUp() || RaceNews.TryToShowTournamentPopUp()) return;
        if (SeasonalGift.TryToGive() || RateMePopupController.TryOpenRateMe() || EmailVerificationReminder.TryOpen()) return;
        TryToShowNewEventPopup();
    }

    /// <summary>A ceremony is over.</summary>
    public void OpenPreviouslyOpenedMainMenuState() => SetMainMenuState(previouslyOpenedUI);

    /// <summary>A screen has moved the camera, and gives the view back.</summary>
    public void SetMainMenuStateBackToPrevious() => SetMainMenuState(_state);

    /// <summary>Leaves the view of the workshop to something that lies over all screens.</summary>
    public void StepAside(bool isAway) => World.Tweens.Run(_box.Alpha, isAway ? 0f : 1f, 0.18f, alpha => _box.Alpha = alpha).InRealTime();

    /// <inheritdoc/>
    public void FullyRefreshUI()
    {
        LevelDataManager.Instance?.ForceLoadLevelData();
        BikeDataManager.Instance?.LoadUpgradeData();
        ItemDataManager.Instance?.LoadAllPlayerData();
        BikeDataManager.Instance?.GrantSkinsForReachedStages();
        TopBarUI.ResetContainers();
        foreach ((UIElement screen, _) in _screens) screen.IsActiveItself = false;
        SetMainMenuState(_state);
    }

    /// <summary>Counts down to the next round of a tournament, on every screen.</summary>
    /// <param name="seconds">More than 3 below 0 if the round has begun without the player, who has lost then.</param>
    public void SetTimeLeftTillNextRoundTo(float seconds, bool activate)
    {
        _isNextRoundLost = seconds < -3f;
        if (activate) _nextRound.Begin(seconds);
        else _nextRound.Stop();
    }

    /// <summary>Seconds, or -1 if no round is waited for.</summary>
    public float GetTimeLeftTillNextRound() => _nextRound.TimeLeft;

    /// <summary>Leaves the menu for a level, as soon as it is certain that it can be played.</summary>
    /// <param name="prepare">Says before that what the level is ridden for, if it isn't ridden alone.</param>
    public static void StartLevel(int level, Action? prepare = null)
    {
        bool isLoading = ILevels.Current?.LoadLevel(level, () =>
        {
            prepare?.Invoke();
            Instance?.SetMainMenuState(MainMenuState.Null);
            InGameUIController.Instance?.OnStartLevel();
        }) == true;
        if (isLoading) LevelController.Instance?.IsRestart = false;
    }

    public void OpenBikeCustomization() => SetMainMenuState(MainMenuState.CustomizeBike);

    public void OpenGarage() => SetMainMenuState(MainMenuState.Garage);

    /// <summary>The way back leads to where the player is now.</summary>
    public void OpenWardrobe()
    {
        if (_state is not (MainMenuState.CustomizeCharacter or MainMenuState.Null)) CustomizePlayerUI?.CameFrom = _state;
        SetMainMenuState(MainMenuState.CustomizeCharacter);
    }

    /// <summary>The way back leads to where the player is now.</summary>
    public void OpenShopUI()
    {
        if (_state is not (MainMenuState.Shop or MainMenuState.PreviewShopPack or MainMenuState.Null)) ShopController.Instance?.CameFrom = _state;
        SetMainMenuState(MainMenuState.Shop);
    }

    public void OnSideBarLevelSelectionClicked() => SetMainMenuState(MainMenuState.Levels);

    /// <summary>To the levels beside the main list.</summary>
    public void OpenExtremeLevels() => SetMainMenuState(MainMenuState.LevelPackSelection);

    public void OpenSettingsScreen() => PopupController.Instance?.EnqueueRequest(CustomContentType.Settings);

    /// <inheritdoc/>
    public void ShowSidebarNotification(bool show, MainMenuState state) => _sideBar.ShowNotification(show && state != _state, state);

    /// <summary>Lets the counter of a currency flash of which there is not enough.</summary>
    public void NotEnoughResourceFlash(Currency resource) => TopBarUI.FlashNoResources(resource);

    /// <summary>Who was alone when the game began may not be any more, and learns after a ride what holds for all players.</summary>
    private void RetrySettingsFetch()
    {
        if (_hasRetriedSettingsFetch || !FirebaseDb.AreSettingsFetched || SharedSettings.IsFirebaseDbSuccess) return;
        _hasRetriedSettingsFetch = true;
        FirebaseDb.GetAllSettingsFromFireBase();
    }

    private void BeginNextRound()
    {
        if (_isNextRoundLost) TournamentScreenUI.Instance?.OnTournamentLost(showAdvert: false);
        else TournamentScreenUI.Instance?.ForceStartTournamentOnTimeRanOut();
    }
}
