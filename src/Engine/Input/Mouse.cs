using System.Numerics;

namespace Korvalo.Engine.Input;

/// <summary>A mouse or trackpad, or a cursor that a gamepad moves.</summary>
public sealed class Mouse : InputDevice
{
    public Mouse(string name = "Mouse", bool isVirtual = false)
        : base(name)
    {
        IsVirtual = isVirtual;
        Position = AddControl("position", "Position", isPressable: false);
        Scroll = AddControl("scroll", "Scroll", isPressable: false);
        LeftButton = AddControl("leftButton", "Left Button");
        RightButton = AddControl("rightButton", "Right Button");
        MiddleButton = AddControl("middleButton", "Middle Button");
    }

    public override string Family => "Mouse";

    /// <summary>True for a cursor that something else than a mouse moves.</summary>
    public bool IsVirtual { get; }

    /// <summary>In pixels from the lower left corner of the screen.</summary>
    public InputControl Position { get; }

    /// <summary>How far the wheel turned in this frame: 120 for each notch.</summary>
    public InputControl Scroll { get; }

    public InputControl LeftButton { get; }

    public InputControl RightButton { get; }

    public InputControl MiddleButton { get; }

    internal override void BeginFrame()
    {
        base.BeginFrame();
        Scroll.Set(0f);
    }

    internal override void Apply(in InputEvent next)
    {
        if (next is not { Kind: InputEventKind.Changed, Control: { } control }) return;

        if (control == Scroll)
        {
            control.Set(control.Vector + next.Value);
            Tell(PointerAction.Scrolled, PointerButton.Middle, next.Value);
            return;
        }

        bool wasHeld = control.IsHeld;
        control.Set(next.Value);
        if (control == Position) Tell(PointerAction.Moved, PointerButton.Left);
        else if (control.IsHeld != wasHeld) Tell(control.IsHeld ? PointerAction.Pressed : PointerAction.Released, ButtonOf(control));
    }

    private PointerButton ButtonOf(InputControl control) =>
        control == RightButton ? PointerButton.Right : control == MiddleButton ? PointerButton.Middle : PointerButton.Left;

    private void Tell(PointerAction action, PointerButton button, Vector2 scroll = default) =>
        Input?.AddPointer(new PointerSample(this, 0, action, button, Position.Vector, scroll));
}
