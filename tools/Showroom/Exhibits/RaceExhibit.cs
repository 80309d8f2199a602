/*
 * Plays the game's own race flow and stops it at the moments worth seeing. Open starts the game,
 * adds a touchscreen and registers steps; Begin loads the level and runs it until a condition
 * holds, and End forces a result. The steps build on each other in order: the countdown steps go
 * on from the loading step, and pause lifts the finger that the alone step put down.
 */
using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A race in the first level, on a machine that is touched.</summary>
public sealed class RaceExhibit : RidingExhibit
{
    private readonly Touchscreen _touches = new();
    /// <summary>
    /// The opponent's drive, with just a first and a last point; the last has the same 33.4 as the
    /// total time.
    /// </summary>
    private readonly TrackData _drive = new()
    {
        Time = 33.4f,
        Profile = new PlayerProfileSimple { Name = "Mira <b>", Flag = "fi" },
        Data = [new TrackDataPoint(), new TrackDataPoint { Time = 33.4f }],
    };

    private Host _host = null!;

    public override string Description => "A race with controls for thumbs: loading, countdown, ride, storm, pause, and both of its ends.";

    public override void Open(Host host)
    {
        _host = host;
        // Comes first, since the lines below read Run and the managers that a started game
        // provides.
        Begin(host);
        host.World.Input.Add(_touches);
        LevelDataManager.Instance!.GetLevelData(Run.LevelID).NumberOfSecretCollectibles = 3;

        Step("loading", () => Begin(isRace: true, static () => LoadingScreenUI.Instance!.IsOn && SceneController.Instance!.LoadinStatus01 > 0f));
        // Goes on from the state the loading step left and doesn't load again; the next two steps
        // follow in the same way.
        Step("three", () => RunUntil(static () => Run is { IsCountdownOn: true, CountdownLeftTime: < 2.8f }));
        Step("two", () => RunUntil(static () => Run.CountdownLeftTime < 1.7f));
        Step("go", () => RunUntil(static () => Run.IsGameRunning));
        Step("ride", () => RunFrames(60));
        Step("defeat", () => End(GameResult.Defeat));
        Step("victory", () =>
        {
            // The defeat before it has ended the race, so a fresh one has to be running before it
            // can be won.
            Begin(isRace: true, static () => Run.IsGameRunning);
            End(GameResult.Victory);
        });
        Step("alone", () =>
        {
            Begin(isRace: false, static () => SceneController.Instance!.IsReady);
            RunFrames(120);
            // The finger stays down after this step, so the ride goes on under touch until pause
            // ends it.
            Touch(TouchPhase.Began);
            RunFrames(50);
        });
        Step("box", () =>
        {
            SecretCollectibleManager.Instance!.OnSecretCollectibleCollected(Run.LevelID, 0);
            Display.AnimateNewCollectedCollectible(Run.PlayerBike!.Position);
            RunFrames(100);
        });
        Step("storm", () => Display.SetStormVisibility(0.35f));
        Step("thick", () => Display.SetStormVisibility(0.7f));
        Step("pause", () =>
        {
            // Clears what the storm steps left, so the pause screen isn't seen through it.
            Display.SetStormVisibility(0f);
            Touch(TouchPhase.Ended);
            InGameUIController.Instance!.Switch<InGameUI_Pause>();
            RunFrames(30);
        });
        Step("challenge", () =>
        {
            LevelData level = Run.CurrentLevelData!;
            // Put in place before Show is called, so that the icons find a challenge for this
            // level.
            LevelDataManager.Instance!.LevelChallengeData.Levels =
                [new LevelChallengeData.LevelChallenges { LevelId = level.ID, Challenges = { new LevelChallengeData.ChallengeEntry { ChallengeId = "7_12" } } }];
            var icons = new ChallengeIcons { Place = Place.TopLeft(300f, 654f, null, 96f) };
            _host.World.Scenes.Create("challenge").Add(new Canvas("challenge") { SortingOrder = 30, Children = { icons } });
            icons.Show(level, 0);
        });
    }

    private static InGameUI_On Display => InGameUIController.Instance!.GetUI<InGameUI_On>()!;

    private void Begin(bool isRace, Func<bool> isThere)
    {
        // Read before loading, so the same level is loaded again whatever the load does to Run.
        int level = Run.LevelID;
        SceneController.Instance!.LoadLevel(level);
        Run.IsRestart = false;
        // Riding alone skips both calls, and so no drive is set as a rival here.
        if (isRace)
        {
            Run.SetTournament(_drive);
            TrackDataManager.Instance!.SetOpponentData(_drive);
        }

        InGameUIController.Instance!.OnStartLevel();
        RunUntil(isThere);
    }

    private void End(GameResult result)
    {
        // A fixed time makes the result screen the same on each run; it is 3.442 slower than the
        // opponent's 33.4.
        Run.ForceSetGameTime(36.842f);
        if (result == GameResult.Victory) Run.ForceWinGame();
        else Run.ForceLoseGame();
        RunFrames(70);
    }

    private void Touch(TouchPhase phase)
    {
        // Taken from the canvas in use, so the finger lands at the same share of the screen at any
        // size: on 1920 by 1080 it is at 1728, 108.
        Rectangle screen = Display.Object.Children.OfType<Canvas>().First().Rect.ScreenArea;
        var place = new Vector2(screen.Width * 0.9f, screen.Height * 0.1f);
        // Both phases use touch number 1, which makes the end belong to the finger that began.
        _host.World.Input.Queue(InputEvent.Touched(_touches, 1, phase, place));
    }
}
