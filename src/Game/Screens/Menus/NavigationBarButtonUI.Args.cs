using Korvalo.Game.Shell;
namespace Korvalo.Game.Screens.Menus;

public sealed partial class NavigationBarButtonUI
{
    /// <summary>What a button says, where it leads, and in which states of the menu the player is there.</summary>
    public sealed record Args(string Text, string Icon, Action OnClick, params MainMenuState[] SubStates);
}
