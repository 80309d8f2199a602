namespace Korvalo.Game.Shell.Input;

public partial class InputManager
{
    /// <summary>The kind of device in use.</summary>
    public enum InputScheme
    {
        Touch = 0,
        KeyboardMouse = 1,
        Gamepad = 2,
    }
}
