using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Flow;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The menu: all its screens, and which of them is open.</summary>
public partial class MainMenuUI : Singleton<MainMenuUI>
{
    public BikeSelectionUI? CustomizeBikeUI;

    public CustomizePlayerUI? CustomizePlayerUI;

    /// <summary>Opened when the player next comes back from a level, once.</summary>
    public MainMenuState openThisUponEnteringMenu;

    /// <summary>Seen behind all pages.</summary>
    public Texture? background;

    private readonly LandView _land = new();
    private readonly StartScreen _start = new();
    private MainMenuState _state;

    public MainMenuState GetCurrentState() => _state;

    /// <summary>Opens a page of the menu, or closes the menu for a ride.</summary>
    public void SetMainMenuState(MainMenuState state)
    {
        _state = state;
        bool isOpen = state != MainMenuState.Null;
        _start.Canvas!.IsActiveItself = isOpen;
        if (!isOpen) return;

        InputManager.Instance?.SwitchInputMap(InputManager.InputMapType.UI);
        CameraController.Instance?.SetGameCameraEnabled(false);
        LevelController.Instance?.SetShadowDistanceQualitySettings(isMenu: true);
        _start.Refresh();
        World.UI.Select(_start.Play);
        TellNotices();
    }

    /// <summary>The player comes back from a level.</summary>
    public void OpenMainMenu(bool toLevels)
    {
        SetMainMenuState(openThisUponEnteringMenu == MainMenuState.Null ? MainMenuState.CustomizeBike : openThisUponEnteringMenu);
        openThisUponEnteringMenu = MainMenuState.Null;
        SoundController.Instance?.PlayMenuMusic();
    }

    /// <summary>Lets the counter of a currency flash of which there is not enough.</summary>
    public void NotEnoughResourceFlash(Currency resource)
    {
    }

    /// <summary>Shows what new sponsors bring.</summary>
    public void ShowSponsorsGainedThenOpenTrack()
    {
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        _land.Picture = background;
        Object.Children.Add(new Canvas("menu") { Children = { _land, new LayoutBox { Children = { _start } } } });
        PlayerNotices.Added += TellNotices;
    }

    protected override void OnStart()
    {
        // A new player is on the way into the first level already.
        if (SceneController.Instance is { IsLevelLoaded: true }) SetMainMenuState(MainMenuState.Null);
        else SetMainMenuState(MainMenuState.CustomizeBike);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerNotices.Added -= TellNotices;
    }

    protected override void OnFrame()
    {
        if (_land.IsActive) _land.Breathe(World.Clock.UnscaledTime);
    }

    /// <summary>In a level they wait until the player is back.</summary>
    private void TellNotices()
    {
        if (_state != MainMenuState.Null) PopupController.Instance?.TellNotices();
    }
}
