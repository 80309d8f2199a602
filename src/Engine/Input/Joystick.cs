namespace Korvalo.Engine.Input;

/// <summary>A stick with a trigger and further buttons, whose places nobody knows.</summary>
public sealed class Joystick : InputDevice
{
    private readonly InputControl[] _buttons;

    public Joystick(string name = "Joystick", int buttonCount = 1)
        : base(name)
    {
        Stick = AddStick("stick", "Stick");
        _buttons = new InputControl[Math.Max(1, buttonCount)];
        _buttons[0] = AddControl("trigger", "Trigger");
        for (int i = 1; i < _buttons.Length; i++) _buttons[i] = AddControl($"button{i + 1}", $"Button {i + 1}");
    }

    public override string Family => "Joystick";

    public StickControl Stick { get; }

    public InputControl Trigger => _buttons[0];

    /// <summary>The trigger comes first.</summary>
    public IReadOnlyList<InputControl> Buttons => _buttons;
}
