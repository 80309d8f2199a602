/*
 * Checks a cursor that is steered by gamepad actions and appears to the input system as a second
 * mouse. The component works while its scene object is active in a running world; its moves and
 * clicks arrive as pointer samples of its own device, apart from the real mouse.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Input;

public sealed class VirtualMouseTests
{
    [Fact]
    public void ItsPointerIsThatOfAMouseOfItsOwn()
    {
        using var world = new World(isStepped: true);
        // Game time stands still, yet the cursor must move: it runs on the real time of the frame.
        world.Clock.Scale = 0f;
        InputSystem input = world.Input;
        var pad = new Gamepad();
        var mouse = new Mouse();
        input.Add(mouse);
        input.Add(pad);
        var cursor = new VirtualMouse
        {
            Stick = new InputAction(input, "stick", InputActionKind.Value, "<Gamepad>/leftStick"),
            Click = new InputAction(input, "click", InputActionKind.Button, "<Gamepad>/buttonSouth"),
            Scroll = new InputAction(input, "scroll", InputActionKind.Value, "<Gamepad>/rightStick"),
        };
        SceneObject holder = world.Scenes.Create("test").Add(new SceneObject { Components = { cursor } });
        cursor.Position = new Vector2(100f, 100f);
        world.RunFrame(0.02f);

        input.Queue(InputEvent.Changed(pad.LeftStick, new Vector2(1f, 0f)));
        input.Queue(InputEvent.Changed(pad.ButtonSouth, 1f));
        world.RunFrame(0.02f);
        // A full stick moves the cursor 30 units in a frame of 0.02 s, which is 1500 a second.
        Assert.Equal(new Vector2(130f, 100f), cursor.Position);
        Assert.Equal([PointerAction.Moved, PointerAction.Pressed], Actions());
        Assert.All(input.Pointers.ToArray(), sample => Assert.Equal(cursor.Device, sample.Device));
        Assert.True(input.IsTouching);
        Assert.False(mouse.LeftButton.IsHeld);

        holder.IsActiveItself = false;
        // No frame runs in between: switching the holder off releases the held button at once and
        // takes the device away.
        Assert.Equal(PointerAction.Released, Actions()[^1]);
        Assert.DoesNotContain(input.Devices, device => device is Mouse { IsVirtual: true });
        Assert.False(input.IsTouching);

        PointerAction[] Actions() => [.. input.Pointers.ToArray().Select(sample => sample.Action)];
    }
}
