/*
 * Checks small controls one at a time on an empty canvas: a slider, switches, corner buttons, a
 * tap detector, cover detection, a border runner, a pointer and a backdrop. The constructor sets
 * the screen to 1920 by 1080 and adds the mouse, whose positions and screen edges the tests rely
 * on. Input is queued and takes effect when frames run, so the tests change something, let frames
 * or time pass, and then look. The border runner is plain geometry and needs no frames.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Tests.Screens;

public sealed class SmallWidgetTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Canvas _canvas = new();
    private readonly Mouse _mouse = new();

    public SmallWidgetTests()
    {
        _game.World.Application.Screen.Set(1920, 1080);
        _game.World.Input.Add(_mouse);
        _game.Scene.Add(_canvas);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ASliderTellsWhatThePlayerSetsAndNotWhatItIsGiven()
    {
        int ticks = 0;
        var pad = new Gamepad("Pad", GamepadKind.Xbox, (_, _, _) => ticks++);
        _game.World.Input.Add(pad);
        _game.Add(new InputManager());
        _game.RunFrames();
        _game.World.Input.Queue(InputEvent.Changed(pad.ButtonEast, 1f));
        _game.RunSeconds(0.2f);
        var slider = new GenericSlider();
        _canvas.Children.Add(slider);
        List<float> gas = [], brake = [];
        slider.SetSlider(new("Size", 10f, 300f, 120f, gas.Add));
        _game.RunFrames();
        // The move from 120 to 120.9 is reported to the listener but gives no tick; going on to
        // 121.5 gives one.
        slider.Slider.Value = 120.9f;
        Assert.Equal(0, ticks);
        slider.Slider.Value = 121.5f;
        Assert.Equal((1, "121.5%"), (ticks, TextOf(slider)));

        // Another control is chosen, whose range is another one.
        slider.SetSlider(new("Size", 0f, 100f, 55.5f, brake.Add));
        _game.RunFrames();
        // Taking over 55.5 with the new range must reach neither listener, as the player didn't
        // set it. The lists below prove it: gas keeps its two values and brake hears 60 alone.
        Assert.Equal((55.5f, "55.5%", 0), (slider.GetValue(), TextOf(slider), brake.Count));
        slider.Slider.Value = 60f;
        Assert.Equal([120.9f, 121.5f], gas);
        Assert.Equal([60f], brake);

        static string TextOf(GenericSlider slider) => slider.Children.OfType<Label>().Last().Text;
    }

    [Theory]
    [InlineData(ToggleButtonType.SFX, "soundFxIsMuted", 1, 0)]
    [InlineData(ToggleButtonType.Music, "musicIsMuted", 1, 0)]
    [InlineData(ToggleButtonType.Ghost, "useKummitus", 0, 1)]
    [InlineData(ToggleButtonType.Notification, "NotificationsEnabled", 0, 1)]
    public void SwitchesShowAndKeepTheirSetting(ToggleButtonType type, string key, int off, int on)
    {
        _game.Add(new SoundController());
        // The setting is stored before the switch is made, so that it starts from there. The two
        // sound keys say what is muted, hence 1 is off and 0 is on; the other two keys are the
        // other way round.
        _game.World.Preferences.Set(key, off);
        var toggle = new ToggleButtonUI(type);
        _canvas.Children.Add(toggle);
        Assert.False(toggle.IsOn);
        toggle.Press();
        Assert.Equal((true, on), (toggle.IsOn, _game.World.Preferences.GetInteger(key)));
    }

    [Fact]
    public void WithoutSoundItsSwitchesOnlyShow()
    {
        // No SoundController was added here. The switch still turns, but the stored setting stays
        // unmuted because nobody writes it.
        var toggle = new ToggleButtonUI(ToggleButtonType.Music);
        _canvas.Children.Add(toggle);
        toggle.Press();
        Assert.Equal((true, false), (toggle.IsOn, SoundController.GetMusicIsMutedFromPlayerPrefs()));
    }

    [Fact]
    public void CornerButtonsEndInTheirCornersHoweverOftenTheyAreCalled()
    {
        InGameUIController pages = _game.Add(new InGameUIController());
        _game.RunFrames(2);
        pages.SetNavigationButtons([Make("Menu"), Make("Restart"), Make("Checkpoint"), Make("Continue")], 0f);
        _game.RunSeconds(0.2f);
        // The second call comes shortly after the first, with an empty place and texts of other
        // lengths, so widths and places of the first must not linger.
        pages.SetNavigationButtons([Make("Menu"), null, Make("Once more from the beginning"), Make("Go")], 0f);
        _game.RunSeconds(0.5f);
        GenericCornerButton[] buttons = [.. _game.World.Scenes.GetAll<GenericCornerButton>().Where(static button => button.IsActive)];
        // The first active button starts at the left edge and the last one ends at the right edge,
        // whatever their texts measure.
        Assert.Equal((0f, 1920f), (MathF.Round(buttons[0].Rect.ScreenArea.X), MathF.Round(buttons[^1].Rect.ScreenArea.Right)));
        Assert.All(buttons, static button => Assert.Equal((0f, 1f), (MathF.Round(button.Rect.ScreenArea.Y), button.Alpha)));

        static NavigationButtonArgs Make(string text) => new(text, static () => { });
    }

    [Fact]
    public void ATapCountsOnceAndOnlyWhereItBegan()
    {
        int taps = 0;
        var tap = new ScrollSelectionButton { onClick = () => taps++ };
        var card = new UIElement { Place = Place.BottomLeft(100f, 100f, 600f, 200f), IsTouchTarget = true, Components = { tap } };
        _canvas.Children.Add(card);
        tap.SetAllEvents();
        // Hooking up twice must not make one tap count double, and the single RemoveAllEvents
        // below must undo both.
        tap.SetAllEvents();
        Click(0f);
        Click(90f);
        Assert.Equal(2, taps);

        // The list moves by itself while the finger is down.
        Click(110f);
        Assert.Equal(2, taps);
        tap.RemoveAllEvents();
        Click(0f);
        Assert.Equal(2, taps);

        void Click(float moved)
        {
            // The card goes back to its place first, so that the shifts of earlier clicks don't
            // add up.
            card.Rect.AnchoredPosition = new Vector2(100f);
            _game.World.Input.Queue(InputEvent.Changed(_mouse.Position, new Vector2(400f, 200f)));
            _game.World.Input.Queue(InputEvent.Changed(_mouse.LeftButton, 1f));
            _game.RunFrames();
            card.Rect.AnchoredPosition += new Vector2(moved, 0f);
            _game.World.Input.Queue(InputEvent.Changed(_mouse.LeftButton, 0f));
            _game.RunFrames();
        }
    }

    [Fact]
    public void WhatIsFadedOutOrCoveredIsOff()
    {
        UIElement below = new() { Alpha = 1f }, above = new() { Alpha = 0f }, other = new() { Alpha = 0.5f };
        _canvas.Children.Add([below, above, other]);
        _canvas.Components.Add(new CanvasGroupEnabler { AffectedGroups = { below, above, other } });
        Assert.Equal((true, false, true), After(0f));
        Assert.Equal((true, true, true), After(0.9f));
        // A fully opaque group switches off the one before it in the list, while 0.9 still lets it
        // be seen. The third comes after it and isn't covered, and goes off below once its own
        // alpha is 0.
        Assert.Equal((false, true, true), After(1f));
        other.Alpha = 0f;
        Assert.Equal((true, true, false), After(0.5f));

        (bool, bool, bool) After(float alpha)
        {
            above.Alpha = alpha;
            _game.RunFrames();
            return (below.IsActive, above.IsActive, other.IsActive);
        }
    }

    /// <summary>Places of a lap around a rectangle of 100 x 40, whose way is 10 units outside with corners of 15.</summary>
    [Theory]
    [InlineData(true, 5f, 0f, -40f, 25f, 1f, 0f)]
    [InlineData(false, 5f, 0f, -40f, 25f, -1f, 0f)]
    [InlineData(true, 5f, 0.5f, 40f, -25f, -1f, 0f)]
    [InlineData(true, 5f, 1.38594f, 55f, 0f, 0f, -1f)]
    [InlineData(true, -60f, 0.3f, 0f, 0f, 1f, 0f)]
    public void GlintsRunAlongTheBorder(bool clockwise, float offset, float lap, float x, float y, float aheadX, float aheadY)
    {
        var runner = new UIRectBorderRunner { clockwise = clockwise, offset = offset };
        // With an offset of 5 the way is 110 by 50, so with its corners it is 80 + 80 + 20 + 20 +
        // 2π·15 = 294.25 long. Lap 1.38594 counts as 0.38594, or 113.56: 80 along the top, 23.56
        // round the corner and 10 down, which is (55, 0) from the middle. An offset of -60 leaves
        // no size at all, and the point stays in the middle.
        Vector2 point = runner.Evaluate(new Rectangle(0f, 0f, 100f, 40f), lap, out Vector2 tangent);
        Assert.Equal(new Vector2(x, y), Round(point - new Vector2(50f, 20f)));
        Assert.Equal(new Vector2(aheadX, aheadY), Round(tangent));

        // Adding zero turns a negative zero left by rounding into a plain one.
        static Vector2 Round(Vector2 value) => Vector2.Round(value, MidpointRounding.AwayFromZero) + Vector2.Zero;
    }

    [Fact]
    public void ThePointingHandGoesOnceItIsObeyed()
    {
        var hand = new HighlightPointer();
        _canvas.Children.Add(hand);
        // The game's time stands still, so the hand must fade by real time. The second click must
        // neither start it over nor raise an error.
        _game.World.Clock.Scale = 0f;
        hand.OnHighlightPointerCliked();
        hand.OnHighlightPointerCliked();
        _game.RunSeconds(0.5f);
        // Faded out after half a second, it still exists; it is destroyed some time later, within
        // 1.1 seconds of the click.
        Assert.Equal((0f, false), (hand.Alpha, hand.IsDestroyed));
        _game.RunSeconds(0.6f);
        Assert.True(hand.IsDestroyed);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void TheMenusBackdropFollowsItsCamera()
    {
        var blur = new BlurImageOptions { blurStartTimeFromEnable = 0.1f };
        _canvas.Children.Add(blur);
        blur.AdjustBlurVisibility(MainMenuCameraState.Shop, state: true);
        _game.RunSeconds(0.25f);
        // The backdrop waits before it comes: nothing shows after 0.25 seconds, and all of it
        // after 0.65.
        Assert.Equal(0f, blur.Alpha);
        _game.RunSeconds(0.4f);
        Assert.Equal(1f, blur.Alpha);

        // Whoever goes on at once doesn't see it come after all.
        blur.AdjustBlurVisibility(MainMenuCameraState.Default, state: true);
        _game.RunSeconds(0.4f);
        // Default follows Levels before any time has passed, so the appearance that Levels set
        // going must be called off. The backdrop then stays active, but unseen.
        blur.AdjustBlurVisibility(MainMenuCameraState.Levels, state: true);
        blur.AdjustBlurVisibility(MainMenuCameraState.Default, state: true);
        _game.RunSeconds(1f);
        Assert.Equal((0f, true), (blur.Alpha, blur.IsActive));
        blur.AdjustBlurVisibility(MainMenuCameraState.Levels, state: false);
        // Switching it off works within the call, without waiting for a fade.
        Assert.False(blur.IsActive);
    }
}
