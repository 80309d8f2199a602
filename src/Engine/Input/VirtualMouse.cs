using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Engine.Input;

/// <summary>
/// A cursor that a gamepad moves. While enabled it is a mouse of its own among the devices, and interfaces can't tell its
/// pointer from that of a real one. It follows real time, so that it works while the game is paused.
/// </summary>
public sealed class VirtualMouse : Component
{
    private const float ScrollRate = 60f;

    /// <summary>Moves it.</summary>
    public InputAction? Stick;

    /// <summary>Presses its left button.</summary>
    public InputAction? Click;

    /// <summary>Turns its wheel.</summary>
    public InputAction? Scroll;

    /// <summary>Pixels a second at full stick.</summary>
    public float Speed = 1500f;

    /// <summary>How far a full stick turns the wheel in a sixtieth of a second; 120 is a notch.</summary>
    public float ScrollSpeed = 45f;

    /// <summary>The picture that moves along, anchored to the lower left corner of the screen.</summary>
    public RectTransform? Cursor;

    private bool _isPressed;

    /// <summary>The mouse that it stands for while it is enabled.</summary>
    public Mouse? Device { get; private set; }

    public Vector2 Position
    {
        get => Device?.Position.Vector ?? Cursor?.AnchoredPosition ?? Vector2.Zero;
        set
        {
            if (Cursor is not null) Cursor.AnchoredPosition = value;
            if (Device is not null && Device.Position.Vector != value) World.Input.Apply(InputEvent.Changed(Device.Position, value));
        }
    }

    /// <summary>Lets go of the left button, whatever the player still presses.</summary>
    public void Release()
    {
        if (Device is { LeftButton.IsHeld: true }) World.Input.Apply(InputEvent.Changed(Device.LeftButton, 0f));
    }

    protected internal override void OnEnabled()
    {
        Vector2 place = Position;
        Device = new Mouse("Virtual mouse", isVirtual: true);

        // It is there already: nobody should think that a mouse has just been moved.
        Device.Position.Set(place);
        World.Input.Add(Device);
        Stick?.Enable();
        Click?.Enable();
        Scroll?.Enable();
        _isPressed = false;
        World.Input.Updated += Follow;
    }

    protected internal override void OnDisabled()
    {
        World.Input.Updated -= Follow;
        Stick?.Disable();
        Click?.Disable();
        Scroll?.Disable();
        World.Input.Remove(Device!);
        Device = null;
    }

    private void Follow()
    {
        InputSystem input = World.Input;
        float seconds = World.Clock.UnscaledFrameTime;
        if (Stick is { } stick && stick.Vector != Vector2.Zero) Position += stick.Vector * Speed * seconds;
        if (Scroll is { } scroll && scroll.Vector != Vector2.Zero)
        {
            Vector2 turn = scroll.Vector * ScrollSpeed * ScrollRate * seconds;
            input.Apply(InputEvent.Changed(Device!.Scroll, turn));
        }

        bool isPressed = Click is { Value: > 0f };
        if (isPressed == _isPressed) return;
        _isPressed = isPressed;
        if (isPressed) input.Apply(InputEvent.Changed(Device!.LeftButton, 1f));
        else Release();
    }
}
