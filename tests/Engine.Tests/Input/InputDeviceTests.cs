/*
 * Drives the input system without hardware: events for made-up devices are queued, a frame is run,
 * and the state of keys, touches and pointer samples is read back. Queued events take effect when
 * a frame runs, so the order of Queue, Frame and Assert carries the meaning of these tests. xUnit
 * makes a new instance of the class for each test, which gives each one its own world, and Dispose
 * ends that world afterwards.
 */
using System.Numerics;
using Korvalo.Engine.Input;

namespace Korvalo.Engine.Tests.Input;

public sealed class InputDeviceTests : IDisposable
{
    private readonly World _world = new(isStepped: true);

    private InputSystem Input => _world.Input;

    [Fact]
    public void APressLastsAFrameHoweverShortItWas()
    {
        var keys = new Keyboard();
        Input.Add(keys);
        Input.Queue(InputEvent.Changed(keys[Key.LeftCtrl], 1f));
        // Applied in the same frame, the release would hide the press, so it waits for the next
        // one. What was queued behind it waits as well to keep the order, which is why A goes down
        // in the second frame and not in the first.
        Input.Queue(InputEvent.Changed(keys[Key.LeftCtrl], 0f));
        Input.Queue(InputEvent.Changed(keys[Key.A], 1f));

        Frame();
        Assert.True(keys.Ctrl is { IsHeld: true, WentDown: true });
        Assert.False(keys[Key.A].IsHeld);
        Frame();
        Assert.True(keys.Ctrl is { IsHeld: false, WentUp: true });
        Assert.True(keys[Key.A].WentDown);
        Frame();
        Assert.False(keys[Key.A].WentDown);
    }

    [Fact]
    public void FingersKeepTheirPhasesAndTheFirstOneLeads()
    {
        var screen = new Touchscreen();
        Input.Add(screen);
        Touch(screen, 7, TouchPhase.Began, 10f);
        Touch(screen, 8, TouchPhase.Began, 200f);
        Frame();
        Assert.Equal([TouchPhase.Began, TouchPhase.Began], Phases());
        Assert.True(Input is { IsTouching: true, TouchWentDown: true, TouchPosition.X: 10f });

        Touch(screen, 7, TouchPhase.Ended, 12f);
        Frame();
        Assert.Equal([TouchPhase.Ended, TouchPhase.Stationary], Phases());
        // Finger 8 still rests on the screen, but the lead does not pass to it, not even in the
        // next frame, when finger 7 has left the list.
        Assert.True(Input is { IsTouching: false, TouchWentUp: true, TouchPosition: null });

        Frame();
        Assert.Equal([TouchPhase.Stationary], Phases());
        Assert.False(Input.IsTouching);
        Input.Release(screen);
        Frame();
        Assert.Equal([TouchPhase.Cancelled], Phases());
    }

    [Fact]
    public void WithoutFingersTheLeftMouseButtonTouches()
    {
        var mouse = new Mouse();
        Input.Add(mouse);
        Input.Queue(InputEvent.Changed(mouse.Position, new Vector2(30f, 40f)));
        Frame();
        Assert.Null(Input.TouchPosition);
        Input.Queue(InputEvent.Changed(mouse.LeftButton, 1f));
        Frame();
        Assert.True(Input is { IsTouching: true, TouchWentDown: true });
        Assert.Equal(new Vector2(30f, 40f), Input.TouchPosition);
    }

    [Fact]
    public void PointersTellEverythingInOrderWithItsPlace()
    {
        var mouse = new Mouse();
        Input.Add(mouse);
        Input.Queue(InputEvent.Changed(mouse.Position, new Vector2(1f, 1f)));
        Input.Queue(InputEvent.Changed(mouse.LeftButton, 1f));
        // The two moves must not be merged into one, because the press between them belongs at x 1
        // and not at x 5. The scroll takes the last place of the mouse.
        Input.Queue(InputEvent.Changed(mouse.Position, new Vector2(5f, 1f)));
        Input.Queue(InputEvent.Changed(mouse.Scroll, new Vector2(0f, 120f)));
        Frame();
        Assert.Equal(
            ["Moved 1", "Pressed 1", "Moved 5", "Scrolled 5"],
            Input.Pointers.ToArray().Select(sample => $"{sample.Action} {sample.Position.X}"));
        Assert.Equal(120f, mouse.Scroll.Vector.Y);
        Frame();
        Assert.Equal(0f, mouse.Scroll.Vector.Y);
        Assert.True(Input.Pointers.IsEmpty);

        // The left button is still down, so removing the mouse has to end the press with a
        // Released sample.
        Input.Remove(mouse);
        Frame();
        Assert.Equal(PointerAction.Released, Input.Pointers[^1].Action);
    }

    [Fact]
    public void SteadyInputAllocatesNothing()
    {
        var keys = new Keyboard();
        var pad = new Gamepad();
        var mouse = new Mouse();
        foreach (InputDevice device in new InputDevice[] { keys, pad, mouse }) Input.Add(device);
        // The actions are created before the measured part because creating them allocates.
        new InputAction(Input, "move", InputActionKind.Value, "<Gamepad>/leftStick").Enable();
        new InputAction(Input, "jump", InputActionKind.Button, "<Keyboard>/space").Enable();
        int i = 0;
        Steady.AllocatesNothing(() =>
        {
            // The counter keeps the values changing: the stick runs through 0 to 0.9, and space is
            // down in odd rounds and up in even ones.
            i++;
            Input.Queue(InputEvent.Changed(pad.LeftStick, new Vector2(i % 10 * 0.1f, 0f)));
            Input.Queue(InputEvent.Changed(keys[Key.Space], i % 2));
            Input.Queue(InputEvent.Changed(mouse.Position, new Vector2(i, i)));
            Input.Queue(InputEvent.Reported(pad));
            Input.Update();
            Input.EndFrame();
        });
    }

    public void Dispose() => _world.Dispose();

    private void Frame() => _world.RunFrame(1f / 60f);

    private void Touch(Touchscreen screen, long finger, TouchPhase phase, float x) =>
        Input.Queue(InputEvent.Touched(screen, finger, phase, new Vector2(x, 0f)));

    private TouchPhase[] Phases() => [.. Input.Touches.ToArray().Select(touch => touch.Phase)];
}
