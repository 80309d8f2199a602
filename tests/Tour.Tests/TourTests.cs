/*
 * Follows a new player through two starts of the game: riding, falling, pausing, changing
 * settings, and then finding all of it kept. It doesn't derive from Tour but has its own Start,
 * Show and RideUntil around a Visit. Start opens the game, runs the steps and closes it; both
 * starts use one data folder, which is how the second sees what the first saved. Begin names the
 * current step for the failure message.
 */
using System.Globalization;
using Korvalo.Engine.Storage;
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

/// <summary>
/// What everybody does who finds the game, with keys and mouse. KORVALO_TOUR names the folder for its pictures, KORVALO_TOUR_SIZE their
/// size, such as "1920x1080".
/// </summary>
public sealed class TourTests : IDisposable
{
    /// <summary>
    /// The level that a first start opens by itself, and below it the one that Continue leads to.
    /// </summary>
    private const int First = 85;
    private const int Second = 1;

    private readonly string _player = Directory.CreateTempSubdirectory("korvalo-tour-").FullName;
    private readonly string _pictures = Path.GetFullPath(Environment.GetEnvironmentVariable("KORVALO_TOUR") is { Length: > 0 } folder ? folder : "tour");
    /// <summary>
    /// "1280x720" becomes 1280 and 720, width first. An empty variable counts as none.
    /// </summary>
    private readonly int[] _size = [.. (Environment.GetEnvironmentVariable("KORVALO_TOUR_SIZE") is { Length: > 0 } size ? size : "1280x720")
        .Split('x').Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];

    private readonly string _failure;
    private Visit _visit = null!;
    private string _step = "";
    private int _pictureCount;

    /// <summary>
    /// Set here because a field's initializer can't read another field of the instance.
    /// </summary>
    public TourTests() => _failure = Path.Combine(_pictures, "failed.png");

    public void Dispose() => Directory.Delete(_player, recursive: true);

    [ScreenFact]
    public void ANewPlayerFindsTheWayAndComesBackToWhatWasReached()
    {
        Directory.CreateDirectory(_pictures);
        // Deleting a missing file is fine, but a missing folder would throw, so the folder is made
        // first. The rest stays, since other tours keep their pictures in folders below this one.
        File.Delete(_failure);
        DataFolder.Path = _player;
        LogService.ClearAll();
        // Declared outside both starts, so that the second can compare the saved time with the one
        // ridden in the first.
        float best = 0f;
        Start(() =>
        {
            Begin("first start");
            _visit.RunUntil("The loading screen opens", static () => LoadingScreenUI.Instance is { IsOn: true });
            Show("loading");
            _visit.AwaitLevel(First);
            Show("first level");

            Begin("first ride");
            // Used for the second level and the restart too, so it relies on one controller
            // serving them all. The bike is read from it afresh each time.
            LevelController run = LevelController.Instance!;
            RideUntil("The rider is on the way", () => run.PlayerBike!.LevelProgress01 > 0.3f);
            Show("ride");
            // GameOver alone doesn't tell a win from a loss, so the result is checked next.
            RideUntil("The rider reaches the goal", () => run.GameState == GameState.GameOver);
            Assert.Equal(GameResult.Victory, run.GameResult);
            best = run.GameTime;
            _visit.RunSeconds(6f);
            Show("won");

            Begin("next level");
            _visit.Click("Continue");
            _visit.AwaitLevel(Second);
            Show("second level");

            Begin("crash");
            _visit.Steer(new BikeHands { Move = 1f, Lean = -1f });
            _visit.RunUntil("The rider falls", () => !run.PlayerBike!.IsAlive);
            // Keys stay held until the next Steer, so empty hands are what lets go of them.
            _visit.Steer(new BikeHands());
            _visit.RunSeconds(2f);
            Show("lost");

            Begin("restart");
            _visit.Click("Restart");
            _visit.RunUntil("The rider is back at the start", () => run is { PlayerBike.IsAlive: true, GameTime: 0f });
            // Gets the ride under way, so that the pause has a running clock to stop.
            _visit.Steer(new BikeHands { Move = 1f });
            _visit.RunSeconds(1.5f);
            _visit.Steer(new BikeHands());

            Begin("pause");
            _visit.Press("Escape");
            // Read once the pause is on: half a second later it must be exactly the same.
            float time = run.GameTime;
            // A quarter of the way along the slider is expected to give a music value of 25, here
            // and after the second start.
            _visit.Click<Slider>("Music", static _ => true, share: 0.25f);
            _visit.RunSeconds(0.5f);
            Assert.Equal((25f, time), (VolumeSliderHelper.GetMusicValue(), run.GameTime));
            Show("pause");

            Begin("menu");
            _visit.Click("Menu");
            _visit.RunUntil("The menu opens", static () => MainMenuUI.Instance!.GetCurrentState() == MainMenuState.CustomizeBike);
            _visit.RunSeconds(2f);
            Show("menu");

            Begin("settings");
            _visit.Click("Gear");
            _visit.Click<Toggle>("Ghosts", static _ => true);
            _visit.RunSeconds(0.5f);
            // One click has to turn ghosts off, so this counts on them being on in a new save.
            Assert.False(PlayerPrefsHelper.UseGhosts);
            Show("settings");
            _visit.Press("Escape");
            _visit.RunUntil("The settings close", static () => !PopupController.Instance!.IsAnyOpen());

            Begin("levels");
            _visit.Press("e");
            _visit.RunSeconds(1.5f);
            Show("levels");
        });

        Start(() =>
        {
            Begin("second start");
            // The menu may not exist yet in the first frames; a null state just means waiting on.
            _visit.RunUntil("The menu opens", static () => MainMenuUI.Instance?.GetCurrentState() == MainMenuState.CustomizeBike && LoadingScreenUI.Instance is { IsOn: false });
            _visit.RunSeconds(1.5f);
            Show("menu again");
            Assert.Equal((false, 25f), (PlayerPrefsHelper.UseGhosts, VolumeSliderHelper.GetMusicValue()));
            // Compared without tolerance: the time must come back from the save unchanged.
            Assert.Equal(best, LevelDataManager.Instance!.GetBestLevelTime(First));

            Begin("back to the level");
            _visit.Press("Return");
            _visit.AwaitLevel(Second);
        });
    }

    /// <summary>Starts the game, and ends it as players do.</summary>
    private void Start(Action play)
    {
        using (_visit = new Visit(_size[0], _size[1]))
        {
            try
            {
                play();
                // A single logged message fails the tour, even if every step went well.
                Assert.Empty(LogService.Logs.Select(static entry => entry.message));
                Begin("end");
                _visit.Close();
            }
            catch (Exception exception)
            {
                // Taken inside the using block, while there is still a window to picture.
                _visit.SavePicture(_failure);
                throw new InvalidOperationException($"The tour ended at \"{_step}\", see {_failure}. {exception.Message}", exception);
            }
        }
    }

    private void Begin(string step) => _step = step;

    /// <summary>Whoever falls goes on from the last checkpoint.</summary>
    private void RideUntil(string what, Func<bool> isSo) => _visit.RunUntil(
        what,
        () =>
        {
            // Asked before any key is pressed, and the hands let go, so nothing stays held once
            // the aim is reached.
            if (isSo())
            {
                _visit.Steer(new BikeHands());
                return true;
            }

            if (LevelController.Instance!.PlayerBike is { IsAlive: false }) _visit.Press("Return");
            else _visit.Ride();
            return false;
        },
        mostSeconds: 240f);

    /// <summary>
    /// Runs no frames, unlike Show in Tour, so callers first wait until the screen has settled. The
    /// number rises before use: the first picture is "01 loading.png".
    /// </summary>
    private void Show(string name) => _visit.SavePicture(Path.Combine(_pictures, $"{++_pictureCount:00} {name}.png"));
}
