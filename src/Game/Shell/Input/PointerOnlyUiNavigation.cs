using Korvalo.Engine.UI;

namespace Korvalo.Game.Shell.Input;

/// <summary>Gamepads reach the interface by their cursor alone. Keyboards, which have none, still lead the focus.</summary>
public static class PointerOnlyUiNavigation
{
    public static void Apply(UISystem ui) => ui.HasPadNavigation = false;
}
