/*
 * Names the three states that PVPUI.SetState stores in CurrentState.
 */
namespace Korvalo.Game.Screens.Menus;

public partial class PVPUI
{
    public enum PVPUIState
    {
        Greeting = 0,
        Won = 1,
        Lost = 2,
    }
}
