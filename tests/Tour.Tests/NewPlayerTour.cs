/*
 * Starts without any Prepare, so the first session meets the game with no career made for it. It
 * wins one level, loses the next, changes settings from the pause and the menu, and notes its best
 * time. The second session then finds the settings, the time and the level to go on with.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Tour.Tests;

/// <summary>What everybody does who finds the game.</summary>
public sealed class NewPlayerTour : Tour
{
    private const int First = 85;
    private const int Second = 1;

    [ScreenFact]
    public void ANewPlayerFindsTheWayAndComesBackToWhatWasReached()
    {
        float best = 0f;
        Play(() =>
        {
            Await("The loading screen opens", static () => LoadingScreenUI.Instance is { IsOn: true });
            Show("loading", after: 0f);
            Visit.AwaitLevel(First);
            Show("first level", after: 0f);

            // The same controller serves the second level too, so it is still used after Continue.
            LevelController run = LevelController.Instance!;
            Visit.RideUntil("The rider is on the way", () => run.PlayerBike!.LevelProgress01 > 0.3f);
            Show("ride", after: 0f);
            Visit.RideUntil("The rider reaches the goal", () => run.GameState == GameState.GameOver);
            Assert.Equal(GameResult.Victory, run.GameResult);
            best = run.GameTime;
            Show("won", after: 6f);

            Click("Continue");
            Visit.AwaitLevel(Second);
            Show("second level", after: 0f);

            Visit.Crash();
            Show("lost", after: 2f);

            Click("Restart");
            // Both must hold before steering: the bike is whole again and the clock is back at
            // exactly 0.
            Await("The rider is back at the start", () => run is { PlayerBike.IsAlive: true, GameTime: 0f });
            Visit.Steer(new BikeHands { Move = 1f });
            Visit.RunSeconds(1.5f);
            Visit.Steer(new BikeHands());

            Press("Escape");
            // Taken as the pause begins. The click and the picture let time pass, so an equal
            // value afterwards shows that the race's clock stands still.
            float time = run.GameTime;
            // A quarter of the slider's length is 25 on the music's scale.
            Visit.Click<Slider>(share: 0.25f);
            Show("pause");
            Assert.Equal((25f, time), (VolumeSliderHelper.GetMusicValue(), run.GameTime));

            Click("Menu");
            Await("The menu opens", static () => MainMenuUI.Instance!.GetCurrentState() == MainMenuState.CustomizeBike);
            Show("menu", after: 2f);

            Click("Gear");
            Click("Ghost");
            Show("settings");
            Assert.False(PlayerPrefsHelper.UseGhosts);
            Press("Escape");
            // The next key is meant for the menu, so the settings have to be gone first.
            Await("The settings close", static () => !PopupController.Instance!.IsAnyOpen());

            Press("e");
            Show("levels");
        });

        Play(() =>
        {
            Visit.AwaitMenu();
            Show("menu again");
            Assert.Equal((false, 25f), (PlayerPrefsHelper.UseGhosts, VolumeSliderHelper.GetMusicValue()));
            // Compared exactly, so the time must be kept without rounding.
            Assert.Equal(best, LevelDataManager.Instance!.GetBestLevelTime(First));

            Press("Return");
            Visit.AwaitLevel(Second);
        });
    }
}
