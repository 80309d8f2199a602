/*
 * Runs a whole Host with a hidden window and checks what reaches the world from SDL and how
 * failures in a frame are contained. Tests push SDL events or move a FeignedGamepad, then call
 * RunFrame, since input takes effect in the frame that follows. Ghost stands in for a drawable
 * that works or throws.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Korvalo.Engine.Tests.Hosting;

[Collection("Window")]
public sealed class HostTests : IDisposable
{
    private readonly Host _host = new(new HostOptions { Width = 640, Height = 360, IsHidden = true, IsStepped = true });

    private InputSystem Input => _host.World.Input;

    [Fact]
    public void WhatTheSystemSaysActsInTheNextFrame()
    {
        _host.RunFrame(0.02f);
        var key = new SDL_KeyboardEvent { type = SDL_EVENT_KEY_DOWN, scancode = SDL_Scancode.SDL_SCANCODE_W, down = true };
        var button = new SDL_MouseButtonEvent { type = SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, down = true, x = 10f, y = 60f };
        Push(new SDL_Event { key = key });
        Push(new SDL_Event { button = button });
        _host.RunFrame(0.02f);
        Assert.True(Input.Keyboard![Key.W].WentDown);
        // SDL counts y from the top, the engine from the bottom: 360 - 60 = 300.
        Assert.Equal(new Vector2(10f, 300f), Input.TouchPosition);

        Push(new SDL_Event { quit = new SDL_QuitEvent { type = SDL_EVENT_QUIT } });
        _host.RunFrame(0.02f);
        Assert.True(_host.World.Application.IsQuitting);
    }

    [Fact]
    public void AGamepadComesMovesAndGoes()
    {
        _host.RunFrame(0.02f);
        using var pad = new FeignedGamepad();
        _host.RunFrame(0.02f);
        Gamepad gamepad = Assert.Single(Input.Devices.OfType<Gamepad>());
        Assert.Equal(GamepadKind.Xbox, gamepad.Kind);

        // SDL's vertical axis grows downwards, so the lowest value means fully up. The slight push
        // sideways, 2000 of 32767 or about 0.06, mustn't take more than 0.01 from it.
        pad.Set(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue);
        pad.Set(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, 2000);
        pad.Set(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, true);
        pad.Set(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT, true);
        _host.RunFrame(0.02f);
        Assert.True(gamepad is { ButtonSouth.WentDown: true, DPad.Left.IsHeld: true });
        Assert.Equal(1f, gamepad.LeftStick.Up.Value, 0.01f);

        // Unplugs in the middle of the test, with the button still down. The engine's gamepad must
        // leave the devices and let go of its buttons, though the test still holds the object.
        pad.Dispose();
        _host.RunFrame(0.02f);
        Assert.Empty(Input.Devices.OfType<Gamepad>());
        Assert.False(gamepad.ButtonSouth.IsHeld);
    }

    [Fact]
    public void AFrameThatFailsIsLoggedAndTheNextGoesOn()
    {
        using var log = new LogListener(nameof(Host));
        int frames = 0;
        // The first two frames throw and the third quits. Run must get past both failures, and as
        // they are alike, a single log entry is expected for them.
        _host.Renderer.PictureDrawn += (_, _) =>
        {
            if (++frames == 3) _host.World.Application.Quit();
            else throw new InvalidOperationException("on purpose");
        };
        _host.Run();
        Assert.Equal(3, frames);
        Assert.Single(log.Entries);
    }

    [Fact]
    public void WhatCantBeDrawnIsSwitchedOffAndAllElseIsSeen()
    {
        var broken = new Ghost { IsBroken = true };
        var sound = new Ghost();
        // The broken drawable stands before the sound one, so a failure that ended the whole pass
        // would leave the second out of view.
        _host.World.Scenes.Create("test").Add(new SceneObject { Components = { new Camera(), broken, sound } });
        _host.RunFrame(0.02f);
        Assert.False(broken.IsEnabled);
        Assert.True(sound.IsInView);
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter need not outlive the
    /// call.
    /// </summary>
    private static unsafe void Push(SDL_Event next) => SDL_PushEvent(&next);

    private sealed class Ghost : Drawable
    {
        public bool IsBroken;

        /// <summary>
        /// Throws when the engine asks where the drawable is, before Draw could be reached. The
        /// sound one lies ahead of the camera on their shared object, so it counts as in view.
        /// </summary>
        public override Bounds WorldBounds => IsBroken ? throw new InvalidOperationException("on purpose") : Bounds.Around(Vector3.UnitZ, Vector3.One);

        protected internal override void Draw(DrawList list)
        {
        }
    }
}
