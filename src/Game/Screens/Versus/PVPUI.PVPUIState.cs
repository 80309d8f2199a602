/*
 * Tells greeting from outcome; Greeting is zero, so PVPUI starts with it.
 */
namespace Korvalo.Game.Screens.Versus;

public sealed partial class PVPUI
{
    public enum PVPUIState
    {
        Greeting = 0,
        Won = 1,
        Lost = 2,
    }
}
