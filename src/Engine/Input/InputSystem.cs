using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Input;

/// <summary>
/// All devices and what they say. Events are queued by the window, or by a test, and take effect together at the front
/// of the next frame: first the controls, then the raw event stream, then the actions that are bound to them.
/// </summary>
public sealed class InputSystem
{
    private readonly List<InputDevice> _devices = [];
    private readonly List<InputAction> _actions = [];
    private readonly List<InputEvent> _queue = new(64);
    private readonly List<InputEvent> _releases = [];
    private readonly List<PointerSample> _pointers = new(64);
    private int _pointersOfFrame;

    public event Action<InputDevice>? DeviceAdded;

    /// <summary>Raised once the device has let go of everything and is gone from <see cref="Devices"/>.</summary>
    public event Action<InputDevice>? DeviceRemoved;

    /// <summary>Every event of every device, idle reports of gamepads included, in the order in which they came.</summary>
    public event Action<InputEvent>? EventRead;

    /// <summary>Raised at the front of each frame, when all that was queued has taken effect.</summary>
    public event Action? Updated;

    /// <summary>Connected devices in the order in which they arrived.</summary>
    public IReadOnlyList<InputDevice> Devices => _devices;

    /// <summary>The keyboard, if there is one.</summary>
    public Keyboard? Keyboard => First<Keyboard>();

    /// <summary>The mouse that moved or clicked last, cursors that something else moves included.</summary>
    public Mouse? Mouse { get; private set; }

    public Touchscreen? Touchscreen => First<Touchscreen>();

    /// <summary>What mice and fingers did in this frame, in order.</summary>
    public ReadOnlySpan<PointerSample> Pointers => ArePointersTaken ? default : CollectionsMarshal.AsSpan(_pointers);

    /// <summary>True while the pointer is on a tool of the developers, which lies over the game.</summary>
    public bool ArePointersTaken { get; set; }

    /// <summary>All fingers on the screen, up to the frame in which each ends.</summary>
    public ReadOnlySpan<Touch> Touches => Touchscreen is { } screen ? screen.Touches : default;

    /// <summary>The first finger is down, or else the left button of the mouse.</summary>
    public bool IsTouching => Touchscreen?.First is { IsDown: true } || Mouse is { LeftButton.IsHeld: true };

    /// <summary>The first finger, or the left button of the mouse, went down in this frame.</summary>
    public bool TouchWentDown => Touchscreen?.First is { Phase: TouchPhase.Began } || Mouse is { LeftButton.WentDown: true };

    /// <summary>The first finger, or the left button of the mouse, went up in this frame.</summary>
    public bool TouchWentUp => Touchscreen?.First is { IsDown: false } || Mouse is { LeftButton.WentUp: true };

    /// <summary>Where the first finger is, or else the mouse while its left button is held; nothing otherwise.</summary>
    public Vector2? TouchPosition
    {
        get
        {
            if (Touchscreen?.First is { IsDown: true } touch) return touch.Position;
            return Mouse is { LeftButton.IsHeld: true } mouse ? mouse.Position.Vector : null;
        }
    }

    internal long Frame { get; private set; }

    internal long EventNumber { get; private set; }

    public void Add(InputDevice device)
    {
        if (device.IsConnected) throw new InvalidOperationException($"{device} is connected already.");
        device.Input = this;
        _devices.Add(device);
        if (device is Mouse mouse) Mouse ??= mouse;
        ResolveActions();
        Callbacks.Raise(DeviceAdded, device);
    }

    public void Remove(InputDevice device)
    {
        if (device.Input != this) return;
        _releases.Clear();
        device.CollectReleases(_releases);
        for (int i = 0; i < _releases.Count; i++) Apply(_releases[i]);

        device.Input = null;
        _devices.Remove(device);
        if (Mouse == device) Mouse = First<Mouse>();
        ResolveActions();
        Callbacks.Raise(DeviceRemoved, device);
    }

    /// <summary>Hands over an event for the next frame.</summary>
    public void Queue(in InputEvent next) => _queue.Add(next);

    /// <summary>Lets go of all that a device holds, with the next frame. The window does so when it loses the focus.</summary>
    public void Release(InputDevice device) => device.CollectReleases(_queue);

    /// <summary>Lets an event take effect at once: for devices that follow others, such as a cursor moved by a stick.</summary>
    public void Apply(in InputEvent next)
    {
        EventNumber++;
        if (next.Device is Mouse mouse) Mouse = mouse;
        next.Device.Apply(next);
        Callbacks.Raise(EventRead, next);
        if (next.Kind == InputEventKind.Changed) UpdateActions();
    }

    internal void Update()
    {
        Frame++;
        EventNumber++;
        _pointers.RemoveRange(0, _pointersOfFrame);
        for (int i = 0; i < _devices.Count; i++) _devices[i].BeginFrame();
        UpdateActions();

        int count = _queue.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            InputEvent next = _queue[i];
            if (next.Device.Input != this) continue;
            if (next.Device.MustWait(next)) _queue[kept++] = next;
            else Apply(next);
        }

        _queue.RemoveRange(kept, count - kept);
        Callbacks.Raise(Updated);
    }

    /// <summary>What pointers do from now on, as when one is unplugged between frames, is told in the next frame.</summary>
    internal void EndFrame() => _pointersOfFrame = _pointers.Count;

    internal void AddPointer(in PointerSample sample) => _pointers.Add(sample);

    internal void Add(InputAction action) => _actions.Add(action);

    internal void Remove(InputAction action) => _actions.Remove(action);

    private T? First<T>()
        where T : InputDevice
    {
        for (int i = 0; i < _devices.Count; i++)
        {
            if (_devices[i] is T found) return found;
        }

        return null;
    }

    // In the order in which actions were defined, whatever the order in which they were enabled: of two actions
    // on one key, the first has had its say before the second hears of the press.
    private void UpdateActions()
    {
        // What listeners change in turn has a number of its own.
        long number = EventNumber;
        for (int i = 0; i < _actions.Count; i++) _actions[i].Update(number);
    }

    private void ResolveActions()
    {
        for (int i = 0; i < _actions.Count; i++) _actions[i].Resolve();
    }
}
