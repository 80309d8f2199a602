namespace Korvalo.Engine.Input;

/// <summary>A gamepad with two sticks, a directional pad and the usual buttons, named by where they sit.</summary>
public sealed class Gamepad : InputDevice
{
    private readonly Action<float, float, float>? _rumble;

    /// <param name="rumble">Runs its two motors at strengths from 0 to 1 for so many seconds.</param>
    public Gamepad(string name = "Gamepad", GamepadKind kind = GamepadKind.Other, Action<float, float, float>? rumble = null)
        : base(name)
    {
        _rumble = rumble;
        Kind = kind;
        LeftStick = AddStick("leftStick", "Left Stick");
        RightStick = AddStick("rightStick", "Right Stick");
        DPad = AddStick("dpad", "D-Pad");
        ButtonSouth = AddButton("buttonSouth", "Cross", "A");
        ButtonEast = AddButton("buttonEast", "Circle", "B");
        ButtonWest = AddButton("buttonWest", "Square", "X");
        ButtonNorth = AddButton("buttonNorth", "Triangle", "Y");
        LeftShoulder = AddButton("leftShoulder", "L1", "LB");
        RightShoulder = AddButton("rightShoulder", "R1", "RB");
        LeftTrigger = AddButton("leftTrigger", "L2", "LT");
        RightTrigger = AddButton("rightTrigger", "R2", "RT");
        LeftStickPress = AddButton("leftStickPress", "L3", "Left Stick Press");
        RightStickPress = AddButton("rightStickPress", "R3", "Right Stick Press");
        Start = AddButton("start", "Options", "Menu");
        Select = AddButton("select", "Share", "View");
    }

    public override string Family => "Gamepad";

    public GamepadKind Kind { get; }

    public StickControl LeftStick { get; }

    public StickControl RightStick { get; }

    public StickControl DPad { get; }

    public InputControl ButtonSouth { get; }

    public InputControl ButtonEast { get; }

    public InputControl ButtonWest { get; }

    public InputControl ButtonNorth { get; }

    public InputControl LeftShoulder { get; }

    public InputControl RightShoulder { get; }

    public InputControl LeftTrigger { get; }

    public InputControl RightTrigger { get; }

    public InputControl LeftStickPress { get; }

    public InputControl RightStickPress { get; }

    public InputControl Start { get; }

    public InputControl Select { get; }

    /// <summary>Shakes it, in place of what shook it before. Without motors nothing happens.</summary>
    /// <param name="low">Strength of the heavy motor, 0 to 1.</param>
    /// <param name="high">Strength of the light motor, 0 to 1.</param>
    public void Rumble(float low, float high, float seconds) =>
        _rumble?.Invoke(Math.Clamp(low, 0f, 1f), Math.Clamp(high, 0f, 1f), MathF.Max(0f, seconds));

    private InputControl AddButton(string path, string playStation, string xbox) => AddControl(path, Kind switch
    {
        GamepadKind.PlayStation => playStation,
        GamepadKind.Xbox => xbox,
        _ => ReadableName.Of(path),
    });
}
