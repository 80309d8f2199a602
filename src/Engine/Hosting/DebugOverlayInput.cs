/*
 * Passes the world's input events to ImGui while IsListening is true. Hear sorts each event into
 * key, text or mouse, then carries back what ImGui wants: the pointers, and text input switched on
 * or off. It writes to the current ImGui context, so one must exist before events are heard.
 */
using System.Numerics;
using ImGuiNET;
using Korvalo.Engine.Input;

namespace Korvalo.Engine.Hosting;

/// <summary>Hands what keyboard and mouse say to the developers' overlay, and keeps clicks on it from the game below.</summary>
internal sealed class DebugOverlayInput : IDisposable
{
    private readonly World _world;
    /// <summary>
    /// Indexed by the number of a Key, so each must be below 256; unfilled places are None.
    /// </summary>
    private readonly ImGuiKey[] _keys = new ImGuiKey[256];
    private bool _wantsText;

    public DebugOverlayInput(World world)
    {
        _world = world;
        foreach (Key key in Enum.GetValues<Key>()) _keys[(int)key] = Translate(key);
        world.Input.EventRead += Hear;
    }

    public bool IsListening
    {
        get;
        set
        {
            field = value;
            // Hear returns early from now on and would no longer release them.
            if (!value) _world.Input.ArePointersTaken = false;
        }
    }

    public void Dispose() => _world.Input.EventRead -= Hear;

    private static ImGuiKey Translate(Key key)
    {
        // Most of the matching is by name: Digit1 becomes _1 and Numpad1 becomes Keypad1. Only
        // names that still differ need a case below.
        string name = key.ToString().Replace("Digit", "_", StringComparison.Ordinal).Replace("Numpad", "Keypad", StringComparison.Ordinal);
        return Enum.TryParse(name, out ImGuiKey same) ? same : key switch
        {
            Key.Equals => ImGuiKey.Equal,
            Key.Quote => ImGuiKey.Apostrophe,
            Key.Backquote => ImGuiKey.GraveAccent,
            _ => ImGuiKey.None,
        };
    }

    private void Hear(InputEvent next)
    {
        if (!IsListening) return;
        ImGuiIOPtr io = ImGui.GetIO();
        if (next is { Device: Keyboard keyboard, Control: { } key }) HearKey(io, keyboard, key, next);
        else if (next.Kind == InputEventKind.Typed) io.AddInputCharactersUTF8(next.Text);
        else if (next is { Device: Mouse mouse, Control: { } control }) HearMouse(io, mouse, control, next);

        _world.Input.ArePointersTaken = io.WantCaptureMouse;
        // Compared with the last answer, so that text input starts or stops on a change and not
        // with each event.
        if (io.WantTextInput == _wantsText) return;
        _wantsText = io.WantTextInput;
        if (_wantsText) _world.Application.StartTextInput(default);
        else _world.Application.StopTextInput();
    }

    private void HearKey(ImGuiIOPtr io, Keyboard keyboard, InputControl key, in InputEvent next)
    {
        io.AddKeyEvent(ImGuiKey.ImGuiMod_Ctrl, keyboard.Ctrl.IsHeld);
        io.AddKeyEvent(ImGuiKey.ImGuiMod_Shift, keyboard.Shift.IsHeld);
        bool isDown = next.Kind == InputEventKind.Repeated || next.Value.X > 0.5f;
        // The event carries a control and not its Key, so the table is searched for the Key whose
        // control this is.
        for (int i = 0; i < _keys.Length; i++)
        {
            if (_keys[i] != ImGuiKey.None && keyboard.Find((Key)i) == key) io.AddKeyEvent(_keys[i], isDown);
        }
    }

    private void HearMouse(ImGuiIOPtr io, Mouse mouse, InputControl control, in InputEvent next)
    {
        Vector2 position = mouse.Position.Vector;
        // ImGui counts y downwards from the top, hence the flip: at a height of 720, y 700 becomes
        // 20.
        io.AddMousePosEvent(position.X, _world.Application.Screen.Height - position.Y);
        if (control == mouse.Scroll) io.AddMouseWheelEvent(next.Value.X / 120f, next.Value.Y / 120f);
        else if (control == mouse.LeftButton) io.AddMouseButtonEvent(0, control.IsHeld);
        else if (control == mouse.RightButton) io.AddMouseButtonEvent(1, control.IsHeld);
    }
}
