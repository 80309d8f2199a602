namespace Korvalo.Game.Shell;

/// <summary>The menu, for those below it: whether it is open, and the way to its pages. Where there is none, players are riding, or a tool is.</summary>
public interface IMenu
{
    static IMenu? Current { get; set; }

    /// <summary>The player isn't riding.</summary>
    static bool IsOpen => Current is { } menu && menu.GetCurrentState() != MainMenuState.Null;

    MainMenuState GetCurrentState();

    /// <summary>Nothing is under way that progress from elsewhere could disturb.</summary>
    bool IsIapApprovedState();

    /// <summary>Whether the game has something to show in a state.</summary>
    bool HasScreen(MainMenuState state);

    /// <summary>Opens a screen of the menu, or closes the menu for a ride. To open the present one again shows it anew.</summary>
    void SetMainMenuState(MainMenuState state);

    void OpenEvents();

    void OpenShopUI();

    void OpenBikeCustomization();

    /// <summary>Says with a dot on its tab that there is something new behind it, unless the player is there.</summary>
    void ShowSidebarNotification(bool show, MainMenuState state);

    /// <summary>Other progress has taken the place of the old one: everything is looked up and shown anew.</summary>
    void FullyRefreshUI();
}
