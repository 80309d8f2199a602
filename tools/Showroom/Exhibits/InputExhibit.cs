/*
 * Shows what the input system receives, in two debug panels: the present state of all devices and
 * touches, and a short log of events. The handlers that Open attaches fill the log and the counts,
 * while the panels only read them whenever they are drawn. The steps feign input by queueing
 * events, adding a device first if none of its kind is there, so that feigned input shows up in
 * the same log as real input.
 */
using System.Numerics;
using ImGuiNET;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What arrives from each device.</summary>
public sealed class InputExhibit : Exhibit
{
    private const int KeptEvents = 30;

    private static readonly Vector4 Bright = new(1f, 0.83f, 0.35f, 1f);

    private readonly List<string> _events = [];
    /// <summary>
    /// Number of reports by device id; they are counted here and kept out of the log.
    /// </summary>
    private readonly Dictionary<int, long> _reports = [];

    public override string Description => "Everything that keyboard, mouse, fingers and gamepads say, and what is held.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        InputSystem input = host.World.Input;
        host.World.Scenes.Create("sky").Add(new SceneObject("eye") { Components = { new Camera() } });
        input.EventRead += Note;
        // Attached before the steps exist, so a device that a step adds is logged as well; those
        // already present are seen only in the device panel.
        input.DeviceAdded += device => Write($"{device} arrived");
        input.DeviceRemoved += device => Write($"{device} left");
        foreach (DebugPanel panel in host.World.DebugPanels) panel.IsOpen = false;
        var left = new Rectangle(20f, 40f, 610f, 660f);
        host.World.DebugPanels.Add(new DebugPanel("Devices", () => DrawDevices(input)) { IsOpen = true, Area = left });
        // Starts at 650, which is 20 + 610 for the left panel and a gap of 20.
        host.World.DebugPanels.Add(new DebugPanel("Events", DrawEvents) { IsOpen = true, Area = left with { X = 650f } });
        if (host.Overlay is { } overlay) overlay.IsOpen = true;

        // No release is queued, so W stays held and remains visible in the device panel.
        Step("keyboard", () => input.Queue(InputEvent.Changed(GetOrAdd(input, () => new Keyboard())[Key.W], 1f)));
        Step("gamepad", () => Play(input, GetOrAdd(input, () => new Gamepad("Feigned gamepad", GamepadKind.PlayStation))));
        Step("fingers", () => Touch(input, GetOrAdd(input, () => new Touchscreen())));
        // Uses the first gamepad there is and adds none: without one, nothing happens.
        Step("rumble", () => input.Devices.OfType<Gamepad>().FirstOrDefault()?.Rumble(0.5f, 0.5f, 0.3f));
    }

    /// <summary>
    /// Returns the first device of the type and calls `create` only when there is none. A real
    /// gamepad is thus preferred to the feigned one, and pressing a step twice doesn't add a second
    /// device.
    /// </summary>
    private static T GetOrAdd<T>(InputSystem input, Func<T> create)
        where T : InputDevice
    {
        if (input.Devices.OfType<T>().FirstOrDefault() is { } known) return known;
        T device = create();
        input.Add(device);
        return device;
    }

    private static void Play(InputSystem input, Gamepad gamepad)
    {
        input.Queue(InputEvent.Changed(gamepad.LeftStick, new Vector2(-0.7f, 0.2f)));
        input.Queue(InputEvent.Changed(gamepad.RightTrigger, 0.8f));
        input.Queue(InputEvent.Changed(gamepad.ButtonSouth, 1f));
    }

    /// <summary>
    /// Two fingers with different ids go down at two places. Neither is moved or lifted, so both
    /// remain in the list of touches.
    /// </summary>
    private static void Touch(InputSystem input, Touchscreen screen)
    {
        input.Queue(InputEvent.Touched(screen, 1, TouchPhase.Began, new Vector2(200f, 150f)));
        input.Queue(InputEvent.Touched(screen, 2, TouchPhase.Began, new Vector2(900f, 220f)));
    }

    private static void DrawDevices(InputSystem input)
    {
        foreach (InputDevice device in input.Devices)
        {
            ImGui.TextColored(Bright, $"{device.Id}  {device.Family}: {device}");
            foreach (InputControl control in device.Controls)
            {
                // Controls at rest are left out, or the few in use would be lost among all keys
                // and buttons.
                if (control.Vector == Vector2.Zero) continue;
                string held = control.IsHeld ? "held" : "";
                ImGui.TextUnformatted($"    {control.DisplayName,-22} {control.Vector.X,8:0.00} {control.Vector.Y,8:0.00}  {held}");
            }
        }

        foreach (Touch touch in input.Touches)
        {
            ImGui.TextUnformatted($"    finger {touch.Finger}: {touch.Phase} at {touch.Position.X:0}, {touch.Position.Y:0}");
        }

        ImGui.TextColored(Bright, input.TouchPosition is { } place ? $"touching at {place.X:0}, {place.Y:0}" : "not touching");
    }

    private void DrawEvents()
    {
        foreach (string line in _events) ImGui.TextUnformatted(line);
        foreach ((int device, long count) in _reports) ImGui.TextColored(Bright, $"device {device} reported {count} times");
    }

    /// <summary>
    /// Reports only raise a count, because as lines they could soon push everything else out of the
    /// short log. A device without an entry counts from 0, so its first report gives 1.
    /// </summary>
    private void Note(InputEvent next)
    {
        if (next.Kind == InputEventKind.Reported) _reports[next.Device.Id] = _reports.GetValueOrDefault(next.Device.Id) + 1;
        else Write($"{next.Device,-18} {next.Kind,-9} {next.Control?.Path}{next.Text} {next.Value.X:0.##} {next.Value.Y:0.##}");
    }

    private void Write(string line)
    {
        _events.Add(line);
        // One line comes with each call, so removing one is enough: the 31st line drops the
        // oldest, and 30 remain.
        if (_events.Count > KeptEvents) _events.RemoveAt(0);
    }
}
