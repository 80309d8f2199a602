using System.Collections;
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Air;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Developers;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus.Accounts;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Screens.Menus.Tutorials;
using Korvalo.Game.Screens.Modes;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The menu. Every one of its screens is opened by setting its state, which shows all that belongs to it and hides the rest.</summary>
public partial class MainMenuUI : Singleton<MainMenuUI>, IMenu
{
    private const float UprightGrowth = 1.4f;

    /// <summary>Of tabs that have the whole width: at least as much as they need to fill it.</summary>
    private const float LeastStackedGrowth = 1.6f;

    private const float MostStackedGrowth = 1.9f;

    public BikeSelectionUI? CustomizeBikeUI;

    public CustomizePlayerUI? CustomizePlayerUI;

    /// <summary>Opened when the player next comes back from a level, once.</summary>
    public MainMenuState openThisUponEnteringMenu;

    /// <summary>What is seen behind all screens.</summary>
    public SceneObject? MenuEnvironment;

    public MainMenuCameraHandler? mainMenuCameraHandler;

    private readonly Canvas _canvas = new("menu");
    private readonly LayoutBox _box = new();
    private readonly UIElement _pages = new("pages") { Place = Place.Fill() };
    private readonly UIElement _head = new("head") { Place = Place.Fill() };
    private readonly UIElement _way = new("way on") { Place = Place.Fill() };
    private readonly UIElement _foot = new("foot") { Place = Place.Fill() };
    private readonly GenericButton _backButton = new("Back") { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) };
    private readonly GenericButton _sideButton = new()
    {
        Size = ButtonSize.LeftRail with { LeastWidth = 190f, IconSize = 60f }, Place = Place.BottomLeft(286f, 0f), IsActiveItself = false,
    };

    private readonly RoundCountdown _nextRound;
    private List<(UIElement Screen, MainMenuState[] States)> _screens = [];
    private NavigationBarUI _sideBar = null!;
    private MainMenuState _state;
    private Action? _continueButtonCallback;
    private Action? _backButtonCallback;

    public MainMenuUI() => _nextRound = new RoundCountdown(BeginNextRound);

    public TopBarUI TopBarUI { get; } = new();

    /// <summary>The way on, which the visible screen gives its work.</summary>
    public ContinueButton ContinueButton { get; } = new() { Place = Place.BottomRight(0f, 0f) };

    /// <summary>Where a ceremony leads back to: the last state that was none itself.</summary>
    public MainMenuState previouslyOpenedUI { get; private set; }

    public MainMenuState GetCurrentState() => _state;

    /// <inheritdoc/>
    public bool IsIapApprovedState() => MainMenuFrame.Of(_state).Has(MainMenuFrame.Parts.Safe);

    /// <inheritdoc/>
    public bool HasScreen(MainMenuState state) => _screens.Exists(entry => entry.States.Contains(state));

    /// <inheritdoc/>
    public void SetMainMenuState(MainMenuState state)
    {
        bool isOpen = state != MainMenuState.Null;
        bool isChanged = state != _state;
        bool isEntered = isOpen && _state == MainMenuState.Null;
        if (_state == MainMenuState.Level_Challenge && isChanged && state is not (MainMenuState.Null or MainMenuState.BoxCeremony)) FriendListManager.ResetAutoChallengeFriend();
        _state = state;
        if (state != MainMenuState.BoxCeremony) previouslyOpenedUI = state;
        EndCeremony();
        var frame = MainMenuFrame.Of(state);
        InputManager.Instance?.SwitchInputMap(isOpen ? InputManager.InputMapType.UI : InputManager.InputMapType.Core);
        LocalDataManager.Instance?.ExchangeTicketsToCoins();
        if (isChanged)
        {
            _backButtonCallback = null;
            _sideButton.IsActiveItself = false;
        }

        if (isChanged && frame.Has(MainMenuFrame.Parts.Safe)) SyncSave();
        AdManager.LoadBothAds();
        CheckForUpdate.CheckForUpdateGP();
        ContextBasedCheatMenu.Instance?.SetNewButtons(ScreenCheats.For(state));

        if (state == MainMenuState.PvpScreen) ILevels.Current?.LoadPvpScene();
        _canvas.IsActiveItself = isOpen;
        if (!isOpen) TutorialSpotlight.Instance?.Leave();
        ShowScreens(state);
        ShowEnvironment(isOpen);
        mainMenuCameraHandler?.SetCameraAccordingToState(state, MainMenuCameraState.Null);
        CustomizeBikeUI?.MoveCharacterAccordingToState(state, instant: !isOpen);
        TopBarUI.IsActiveItself = frame.Has(MainMenuFrame.Parts.TopBar);
        TopBarUI.OnMainMenuStateChanged(state);
        _sideBar.SetAccordingToState(state);
        ShowWaysOut();
        ContinueButton.IsActiveItself = frame.Has(MainMenuFrame.Parts.Continue);
        if (isEntered)
        {
            Arrive();
            StartRoutine(ClearAir());
        }

        if (isChanged) FadeFog(state);
        if (isOpen) Welcome();
        Helpers.RestoreTargetFrameRate();
    }

    /// <summary>What the continue button does from now on. A screen says so when it is switched on.</summary>
    public void SetContinueButtonCallback(Action? action)
    {
        _continueButtonCallback = action;
        ContinueButton.IsInteractable = action is not null;
    }

    /// <summary>
    /// What the way back does for as long as this state lasts. Its button takes the place of the tabs then. Without that it leads to the
    /// first screen.
    /// </summary>
    public void SetBackButtonCallback(Action? action)
    {
        _backButtonCallback = action;
        ShowWaysOut();
    }

    /// <summary>Puts a way to a neighbouring screen beside the one back, for as long as this state lasts.</summary>
    public void SetSideButton(string icon, Action action)
    {
        (_sideButton.Icon, _sideButton.OnClick) = (icon, action);
        _sideButton.IsActiveItself = true;
    }

    /// <summary>Lets the way on glitter, because it leads to something special.</summary>
    public void ToggleContinueButtonParticles(bool isOn) => ContinueButton.IsGlittering = isOn;

    public void OnLevelSelectionButtonClicked() => Callbacks.Raise(_continueButtonCallback, this);

    /// <summary>Ceremonies and races have no way back unless they say so.</summary>
    public void OnBackButtonClicked()
    {
        if (_backButtonCallback is not null) Callbacks.Raise(_backButtonCallback, this);
        else if (_state == MainMenuState.Level_Challenge) SetMainMenuState(HasScreen(MainMenuState.Friends) ? MainMenuState.Friends : MainMenuState.CustomizeBike);
        else if (_state is MainMenuState.Friends or MainMenuState.Events or MainMenuState.League or MainMenuState.Ranked or MainMenuState.TournamentSelection) SetMainMenuToGameModeSelectionScreen();
        else if (_state != MainMenuState.CustomizeBike && (_backButton.IsActiveItself || _sideBar.IsActiveItself)) OpenBikeCustomization();
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        IMenu.Current = this;
        _screens = MenuScreens.Make();
        foreach ((UIElement screen, _) in _screens)
        {
            screen.IsActiveItself = false;
            _pages.Children.Add(screen is IFitsItself ? screen : new PageRoom { Children = { screen } });
        }

        ContinueButton.OnClick = OnLevelSelectionButtonClicked;
        _backButton.OnClick = OnBackButtonClicked;
        _sideBar = new NavigationBarUI([.. MenuScreens.Tabs(this).Where(tab => Array.Exists(tab.SubStates, HasScreen))]);
        _way.Children.Add(ContinueButton);
        _foot.Children.Add([_sideBar, _sideButton, _backButton]);
        _head.Children.Add([TopBarUI, _nextRound]);
        _box.Children.Add([_pages, _way, _foot, _head]);
        _box.SizeChanged += FitBars;
        _canvas.Children.Add([Shade(Place.AlongTop(220f), 0.2f, 0f), Shade(Place.AlongBottom(302f), 0f, 0.3f), _box]);
        Object.Children.Add(_canvas);
        ListenToData();
    }

    protected override void OnStart()
    {
        // A new player is on the way into the first level already.
        SetMainMenuState(ILevels.Current is { IsLevelLoaded: true } ? MainMenuState.Null : MainMenuState.CustomizeBike);
        BikeDataManager.Instance?.GrantSkinsForReachedStages();
        ListenToKeys();
        PopupController.Instance?.ScreensFaded = share => _canvas.Alpha = share;
        SaveSync.Instance?.ChoiceNeeded += SaveChoiceUI.Open;
        DeepLinkHandler.HandleDeepLink();
        if (_state == MainMenuState.CustomizeBike) SeasonalGift.TryToGive();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (IMenu.Current == this) IMenu.Current = null;
        SaveSync.Instance?.ChoiceNeeded -= SaveChoiceUI.Open;
        LeaveData();
        LeaveKeys();
    }

    /// <summary>A chest is never left behind: what is in it is paid first. And no ceremony goes on over a ride.</summary>
    private void EndCeremony()
    {
        bool isLeft = _state != MainMenuState.BoxCeremony && BoxCeremonyManager.Instance is { IsCeremonyOngoing: true };
        if (isLeft || (_state == MainMenuState.Null && RewardCeremonyUI.Instance is { IsOpen: true })) RewardCeremonyManager.Instance?.ForceCloseCeremony();
    }

    private static void SyncSave() => SaveSync.Instance?.OnMenuEntered();

    private static Shape Shade(Place place, float top, float bottom)
    {
        var style = new ShapeStyle { Top = Palette.Ink9.WithAlpha(top), Bottom = Palette.Ink9.WithAlpha(bottom) };
        return new Shape(style) { Place = place, IsTouchTarget = false };
    }

    /// <summary>The old one tidies up before the new one takes over what both use.</summary>
    private void ShowScreens(MainMenuState state)
    {
        foreach ((UIElement screen, MainMenuState[] states) in _screens) screen.IsActiveItself &= states.Contains(state);
        foreach ((UIElement screen, MainMenuState[] states) in _screens) screen.IsActiveItself |= states.Contains(state);
    }

    private void ShowWaysOut()
    {
        var frame = MainMenuFrame.Of(_state);
        bool hasTabs = frame.Has(MainMenuFrame.Parts.NavigationBar) && _backButtonCallback is null;
        _sideBar.IsActiveItself = hasTabs;
        _backButton.IsActiveItself = !hasTabs
            && (_backButtonCallback is not null || _state == MainMenuState.Level_Challenge || frame.Has(MainMenuFrame.Parts.TopBar));
        FitBars();
    }

    private void ShowEnvironment(bool isShown)
    {
        if (isShown) CameraController.Instance?.SetGameCameraEnabled(false);
        if (isShown && MenuEnvironment is { IsActiveItself: false }) mainMenuCameraHandler?.OnCameraChanged();
        MenuEnvironment?.IsActiveItself = isShown;
    }

    /// <summary>
    /// On a phone held upright they are larger, for the sake of thumbs, and the tabs have the whole width below all else. In a window that is
    /// nearly square that leaves a wide page, which gets the other bars of a wide screen.
    /// </summary>
    private void FitBars()
    {
        Vector2 size = _box.Rect.Size;
        bool isStacked = size.Y > size.X && _sideBar.IsActiveItself;
        float stackedGrowth = Math.Clamp(UprightGrowth * size.Y / MathF.Max(1f, size.X), LeastStackedGrowth, MostStackedGrowth);
        float below = isStacked ? NavigationBarUI.Height * stackedGrowth : 0f;
        Vector2 page = size with { Y = size.Y - below };
        bool isUpright = page.Y > page.X;
        _pages.Place = Place.Fill(bottom: below);
        Grow(_head, isUpright ? UprightGrowth : 1f);
        TopBarUI.Fit(isAlone: isUpright);
        _nextRound.Arrange(page, _state);

        float growth = Grow(_foot, isStacked ? stackedGrowth : isUpright ? UprightGrowth : 1f);
        _sideBar.FitInto(size.X / growth - (isStacked ? 0f : ContinueButton.MostWidth));
        growth = Grow(_way, isUpright ? growth : 1f);
        ContinueButton.Place = Place.BottomRight(0f, below / growth);
        ContinueButton.Span(isStacked && isUpright ? size.X / growth : 0f);

        float Grow(UIElement bars, float by)
        {
            bars.Place = Place.Centre(size.X / by, size.Y / by);
            bars.Rect.LocalScale = new Vector3(by, by, 1f);
            return by;
        }
    }

    /// <summary>The bars come in from the edges of the screen. They can be pressed all the while.</summary>
    private void Arrive() => World.Tweens.Run(1f, 0f, 0.26f, way =>
    {
        _head.Rect.AnchoredPosition = new Vector2(0f, 130f * way);
        _way.Rect.AnchoredPosition = _foot.Rect.AnchoredPosition = new Vector2(0f, -170f * way);
    }).With(Easing.EaseOutCubic).InRealTime();

    /// <summary>The level that the player comes from still lends its light in this frame, and is gone in the next.</summary>
    private IEnumerator ClearAir()
    {
        yield return Wait.EndOfFrame;
        yield return null;
        if (_state != MainMenuState.Null) AtmosphereManager.Instance?.SetTheme(MainMenuFrame.Of(_state).Air, Weather.Clear);
    }

    private void Welcome()
    {
        PictureQuality.SetShadowDistanceQualitySettings(isMenu: true);
        AtmosphereManager.Instance?.SetTheme(MainMenuFrame.Of(_state).Air, Weather.Clear);
        if (ContinueButton.IsActiveItself) PopupController.SelectOnScreen(ContinueButton);
        TellNotices();
        TellOfEvent();
        TellOfSeason();
        if (RaceNews.IsAny) ShowSidebarNotification(show: true, MainMenuState.GameModeSelection);
    }
}
