/*
 * Rides the same level in an upright window, first by touch and then by a virtual gamepad that is
 * connected during the pause. The bike's progress after the touch is the mark that the gamepad has
 * to pass. Touches go through Visit, while the pad is moved directly and needs time to run before
 * the game sees it.
 */
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using SDL;

namespace Korvalo.Tour.Tests;

/// <summary>A phone held upright, first with fingers, then with a gamepad.</summary>
public sealed class PhoneTour : Tour
{
    private const int Level = 85;

    [ScreenFact]
    public void FingersAndAGamepadRideAndFindTheirWay()
    {
        Prepare(static () =>
        {
            Career.WinLevels(10);
            PlayerPrefsHelper.LastLevelOpened = Level;
        });
        Play(
            () =>
            {
                Visit.AwaitMenu();
                Show("start");
                foreach (string tab in (ReadOnlySpan<string>)["Race", "Levels"])
                {
                    Visit.Touch(tab);
                    Show(tab);
                }

                // Other buttons stand close by.
                Visit.Touch("Garage");
                Visit.Touch("Next");
                Visit.Touch("Test");
                Show("test drive");
                // An open popup is the proof that the finger met "Test".
                Assert.True(PopupController.Instance!.IsAnyOpen());
                Press("Escape");
                Visit.Touch("Back");

                Visit.Touch("Play");
                Visit.AwaitLevel(Level);
                Visit.RunSeconds(1f);
                LevelController run = LevelController.Instance!;
                Visit.Touch("Gas", seconds: 2f);
                float way = run.PlayerBike!.LevelProgress01;
                Assert.True(way > 0.01f);
                Show("controls");
                Visit.Touch("Pause");
                Show("pause");

                // Connected only now, and disconnected when the session's lambda ends.
                using var pad = new GamepadHands();
                // Gives the game time to notice the new gamepad before its first button.
                Visit.RunSeconds(0.5f);
                // Ends the pause, without which the trigger couldn't move the bike.
                Press(pad, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START);
                Visit.RunSeconds(0.5f);
                pad.Pull(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, 1f);
                Visit.RunSeconds(2f);
                Assert.True(run.PlayerBike.LevelProgress01 > way);
                Show("gamepad");
            },
            isUpright: true);
    }

    /// <summary>
    /// Time has to run between down and up, or both could fall into one frame and the press go
    /// unseen.
    /// </summary>
    private void Press(GamepadHands pad, SDL_GamepadButton button)
    {
        pad.Hold(button, true);
        Visit.RunSeconds(0.1f);
        pad.Hold(button, false);
        Visit.RunSeconds(0.1f);
    }
}
