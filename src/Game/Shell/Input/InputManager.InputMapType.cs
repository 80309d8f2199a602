namespace Korvalo.Game.Shell.Input;

public partial class InputManager
{
    /// <summary>Whether controls drive the bike or the menus.</summary>
    public enum InputMapType
    {
        Core = 0,
        UI = 1,
    }
}
