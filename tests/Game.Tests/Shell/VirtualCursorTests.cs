/*
 * Checks when an on-screen cursor appears, moves, clicks and vanishes as a player changes between
 * gamepad, keyboard and screens. The constructor sets up a game with both devices and one button
 * in the middle of a canvas. Tests choose an input map, send device states through Hold, which
 * queues an event and runs frames, and then look at IsShown, Cursor or the click count. A held
 * control has to be let go by a second Hold with zero.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Tests.Shell;

public sealed class VirtualCursorTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Gamepad _pad = new();
    private readonly Keyboard _keyboard = new();
    private readonly Control _button = new() { Place = Place.Centre(200f, 100f) };
    private readonly InputManager _input;
    private int _clicks;

    public VirtualCursorTests()
    {
        _game.World.Input.Add(_keyboard);
        _game.World.Input.Add(_pad);
        _button.Clicked = () => _clicks++;
        _game.Scene.Add(new Canvas { Children = { _button } });
        _input = _game.Add(new InputManager());
        _game.RunFrames();
    }

    /// <summary>
    /// False as well while there is no controller, since the pattern fails on null.
    /// </summary>
    private static bool IsShown => VirtualCursorController.Instance is { IsCursorActive: true };

    /// <summary>
    /// The constructor adds no Mouse, so the one found here belongs to the cursor. Null means that
    /// it is gone, and two at once would throw.
    /// </summary>
    private Mouse? Cursor => _game.World.Input.Devices.OfType<Mouse>().SingleOrDefault();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void APadPointsAndClicksInMenus()
    {
        _input.SwitchInputMap(InputManager.InputMapType.UI);
        Hold(_pad.DPad, Vector2.UnitX);
        Hold(_pad.DPad, Vector2.Zero);
        Assert.Equal((true, InputManager.InputScheme.Gamepad), (IsShown, _input.CurrentScheme));
        Assert.Null(_game.World.UI.Selected);

        // It begins in the middle, where the button is.
        Click();
        // Ten frames upwards carry the cursor off the button, so the second click hits nothing and
        // the count stays at 1.
        Hold(_pad.LeftStick, Vector2.UnitY, frames: 10);
        Hold(_pad.LeftStick, Vector2.Zero);
        Click();
        Assert.Equal(1, _clicks);

        // It stays in reach of the screen, and where it was left.
        Hold(_pad.LeftStick, -Vector2.UnitX, frames: 120);
        Hold(_pad.LeftStick, Vector2.Zero);
        Vector2 place = Cursor!.Position.Vector;
        Assert.Equal(-16f, place.X, 0.01f);
        // Leaves the limit at the edge, so that the place it comes back to can't be mistaken for
        // that limit.
        Hold(_pad.LeftStick, Vector2.UnitX, frames: 6);
        Hold(_pad.LeftStick, Vector2.Zero);
        place = Cursor.Position.Vector;
        _input.SwitchInputMap(InputManager.InputMapType.Core);
        _game.RunFrames(2);
        Assert.Null(Cursor);
        _input.SwitchInputMap(InputManager.InputMapType.UI);
        _game.RunFrames(2);
        Assert.Equal(place, Cursor!.Position.Vector);
    }

    [Fact]
    public void OverARideItComesWithWhatIsToBePointedAt()
    {
        PopupController popups = _game.Add(new PopupController());
        _input.SwitchInputMap(InputManager.InputMapType.Core);
        Hold(_pad.RightTrigger, Vector2.UnitX);
        Assert.Equal((false, 1f), (IsShown, _input.MoveInput));

        ConfirmableTemplateProvider.YesNo("Leave?", "It counts as lost.", static () => { });
        _game.RunFrames(2);
        // The trigger is still held from above, yet moves nothing while the popup is open.
        Assert.Equal((true, 0f), (IsShown, _input.MoveInput));
        popups.EnqueueRequestCloseAll(fromCustomContent: false);
        _game.RunSeconds(0.5f);
        Assert.False(IsShown);

        _game.Add(new LevelController()).IsEditUIModeOn = true;
        _game.RunFrames();
        Assert.True(IsShown);
    }

    [Fact]
    public void WhatItHoldsIsLetGoBeforeItGoes()
    {
        _input.SwitchInputMap(InputManager.InputMapType.UI);
        Hold(_pad.ButtonEast, Vector2.UnitX);
        Hold(_pad.ButtonSouth, Vector2.UnitX);
        Assert.True(_button.IsPressed);

        Hold(_keyboard[Key.A], Vector2.UnitX);
        // In the frame of the key press the device is still there with its button up: a missing
        // one would give null, not false. It goes one frame later.
        Assert.Equal((false, false, false), (IsShown, _button.IsPressed, Cursor?.LeftButton.IsHeld));
        _game.RunFrames();
        Assert.Null(Cursor);
    }

    /// <summary>
    /// Size and speed grow with the height, from 56 and 1500 at 1080: 720 gives two thirds, 37.33
    /// and 1000. At 480 the share would be 0.44, but it stops at a half, which gives 28 and 750.
    /// </summary>
    [Theory]
    [InlineData(2160, 112f, 3000f)]
    [InlineData(720, 37.33f, 1000f)]
    [InlineData(480, 28f, 750f)]
    public void ItSuitsTheScreen(int height, float size, float speed)
    {
        _game.World.Application.Screen.Set(height * 16 / 9, height);
        _input.SwitchInputMap(InputManager.InputMapType.UI);
        Hold(_pad.ButtonEast, Vector2.UnitX);
        Image picture = _game.World.Scenes.GetAll<Image>().Single(static image => image.Name == "Cursor");
        Assert.Equal(size, picture.Rect.Size.Y, 0.01f);

        float before = Cursor!.Position.Vector.X;
        Hold(_pad.LeftStick, Vector2.UnitX, frames: 6);
        // Six frames last a tenth of a second.
        Assert.Equal(speed * 0.1f, Cursor.Position.Vector.X - before, 0.1f);
        _game.World.Application.Screen.Set(1920, 1080);
        // No frame has run since the screen changed, so the size must follow at once.
        Assert.Equal(56f, picture.Rect.Size.Y, 0.01f);
    }

    [Fact]
    public void ShortcutsRestWhileThePlayerWrites()
    {
        TextField name = new(), other = new();
        _game.Scene.Add(new Canvas { Components = { new ToggleKeyboardKeys() }, Children = { name, other } });
        string heard = "";
        _input.PageRight += () => heard += "page ";
        _input.Accept += () => heard += "accept ";
        _input.Decline += () => heard += "back ";
        name.BeginEdit();
        Hold(_keyboard[Key.E], Vector2.UnitX);
        Assert.False(_input.WasKeyPressedThisFrame(Key.E));
        Hold(_keyboard[Key.E], Vector2.Zero);
        // Enter ends the writing and must not be heard as accept, too.
        Hold(_keyboard[Key.Enter], Vector2.UnitX);
        Assert.Equal((false, ""), (name.IsEditing, heard));
        Hold(_keyboard[Key.E], Vector2.UnitX);
        Assert.Equal((true, "page "), (_input.WasKeyPressedThisFrame(Key.E), heard));

        // A field that goes while it is written in takes no keys with it.
        other.BeginEdit();
        other.Destroy();
        _game.RunFrames(2);
        Hold(_keyboard[Key.Escape], Vector2.UnitX);
        Assert.Equal((true, "page back "), (_input.WasKeyPressedThisFrame(Key.Escape), heard));
        Assert.Empty(_game.Errors);
    }

    private void Click()
    {
        Hold(_pad.ButtonSouth, Vector2.UnitX);
        Hold(_pad.ButtonSouth, Vector2.Zero);
    }

    /// <summary>
    /// Buttons take UnitX as pressed and zero as released. The value stays after the frames have
    /// run.
    /// </summary>
    private void Hold(InputControl control, Vector2 value, int frames = 1)
    {
        _game.World.Input.Queue(InputEvent.Changed(control, value));
        _game.RunFrames(frames);
    }
}
