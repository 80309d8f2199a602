/*
 * Plays a tournament through the real menus against an online service that runs in this process.
 * Open shows the menu and registers steps that build on each other, from opening the selection to
 * the paid prize, so they must act in their order. Press waits for a button and presses it, while
 * RunFrames and RunUntil drive the world, since menus and answers move on as frames run. Race
 * rides one round, and Win reports a win without a ride.
 */
using System.Text.Json;
using Korvalo.Backend;
using Korvalo.Backend.Client;
using Korvalo.Backend.Drives;
using Korvalo.Backend.Storage;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Rides;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Screens.Tournaments;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A tournament from its card to its prize, for those who don't want to ride.</summary>
public sealed class TournamentsExhibit : Exhibit
{
    private Host _host = null!;

    public override string Description => "The day's tournaments, and the bracket round by round.";

    public override void Open(Host host)
    {
        _host = host;
        MainMenuUI menu = MenuExhibit.Begin(host);
        menu.SetMainMenuState(MainMenuState.TournamentSelection);
        Step("open", () =>
        {
            // The manager comes first, because MakeContent asks it for level ids. The link must be
            // in use before the refresh, which gets its tournaments through it.
            TournamentManager.Instance!.Initialize();
            string folder = DataFolder.Find("Online");
            var service = new OnlineService(new SqliteDatabase(Path.Combine(folder, "online.db")), new SharedContent(MakeContent(folder)), new Postman(folder), TimeProvider.System, new Dictionary<string, string>());
            OnlineLink.Use(new LocalOnline(service), folder);
            TournamentManager.Instance.RefreshTournament();
            RunUntil(static () => TournamentManager.Instance.IsTournamentAvailable(0) && TournamentManager.Instance.IsTournamentAvailable(1));
            // Leaves the selection and comes back, so that it is entered again now that the
            // tournaments are there.
            menu.SetMainMenuState(MainMenuState.CustomizeBike);
            menu.SetMainMenuState(MainMenuState.TournamentSelection);
        });
        Step("practice", static () => PopupController.Instance!.EnqueueRequest(CustomContentType.TournamentPractise));
        Step("join", () =>
        {
            // Closes the practice popup of the step before, so that it doesn't cover the bracket.
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            TournamentScreenUI.Instance!.StartNewTournament(0);
            menu.OnTournamentButtonPressed();
        });
        Step("first", () => RunFrames(120));
        Step("race", Race);
        Step("second", () =>
        {
            Press("Continue");
            RunFrames(60);
        });
        Step("third", Win);
        Step("won", Win);
        Step("chest", () =>
        {
            Press("Claim your prize!");
            RunUntil(static () => BoxCeremonyManager.Instance!.IsCeremonyOngoing);
        });
        Step("paid", () =>
        {
            // One click may show just the next reward, so it clicks until the ceremony closes,
            // with a second of frames after each click.
            while (RewardCeremonyUI.Instance!.IsOpen)
            {
                RewardCeremonyManager.Instance!.OnCeremonyClicked();
                RunFrames(60);
            }
        });
    }

    /// <summary>What ships for all players, and somebody to race against in the second tournament, whose levels may be yet to come.</summary>
    private static string MakeContent(string folder)
    {
        string shipped = ContentFolder.Find("online"), drives = Path.Combine(folder, "drives");
        Directory.CreateDirectory(drives);
        foreach (string file in (string[])["riders.json", "versions.json"]) File.Copy(Path.Combine(shipped, file), Path.Combine(folder, file));
        foreach (string file in Directory.GetFiles(Path.Combine(shipped, "drives"))) File.Copy(file, Path.Combine(drives, Path.GetFileName(file)));
        for (int round = 0; round < 3; round++)
        {
            // Gives the three levels of tournament 1 the drives of levels 1 to 3: round 0 takes
            // 1.json and saves it under that round's level id. It overwrites, as the loop above
            // may have copied a file of that name already.
            File.Copy(Path.Combine(shipped, "drives", $"{round + 1}.json"), Path.Combine(drives, $"{TournamentManager.Instance!.GetTournamentLevelId(1, round)}.json"), overwrite: true);
        }

        // Lists a level for each file in the folder, with the file name as its id, so it must run
        // after the copies.
        Dictionary<string, RacedLevel> levels = Directory.GetFiles(drives).ToDictionary(static file => Path.GetFileNameWithoutExtension(file), static _ => new RacedLevel(TwoStars: 20f, ThreeStars: 20f));
        File.WriteAllText(Path.Combine(folder, "levels.json"), JsonSerializer.Serialize(levels));
        return folder;
    }

    /// <summary>Rides the present round to its end, whoever wins.</summary>
    private void Race()
    {
        Press("Continue");
        Press("Play");
        // The level loads over several frames. The rider needs its bike, so nothing is ridden
        // before scene and bike are there.
        RunUntil(static () => SceneController.Instance is { IsReady: true } && LevelController.Instance?.PlayerBike is not null);
        // The level is disposed as soon as the ride ends, before the button leads back to the
        // menu.
        using (var level = new RiddenLevel(_host.World)) new LevelRider(level, RiderKind.Good.CreateNotes()).Ride();
        Press("Continue");
        RunUntil(static () => MainMenuUI.Instance!.GetCurrentState() == MainMenuState.PvpScreen);
    }

    /// <summary>
    /// Looks again after each frame, because the button may not be there yet. If several active
    /// ones have this text, it takes the last. The text must match exactly, so new wording in the
    /// menus needs the same change here.
    /// </summary>
    private void Press(string text)
    {
        GenericButton? button = null;
        RunUntil(() => (button = _host.World.Scenes.GetAll<GenericButton>().LastOrDefault(button => button.IsActive && button.Text == text)) is not null);
        button!.Press();
    }

    /// <summary>The next round without its race.</summary>
    private void Win()
    {
        // Nobody can race before all riders of the round have come.
        RunFrames(100);
        // Reports the win straight to the screen, then goes back to the bracket by the same two
        // calls that a player's way through the menu makes.
        TournamentScreenUI.Instance!.OnRaceFinished(isWon: true);
        MainMenuUI.Instance!.SetMainMenuState(MainMenuState.TournamentSelection);
        MainMenuUI.Instance.OnTournamentButtonPressed();
        RunFrames(60);
    }

    /// <summary>
    /// Time in the world moves by a sixtieth of a second for each frame, however long it really
    /// takes, so 120 frames are two seconds.
    /// </summary>
    private void RunFrames(int count)
    {
        for (int i = 0; i < count; i++) _host.World.RunFrame(1f / 60f);
    }

    /// <summary>
    /// Runs one frame between checks, as nothing in the world would change otherwise. The short
    /// sleep leaves time to work that goes on outside the frames.
    /// </summary>
    private void RunUntil(Func<bool> isDone) => Await(isDone, () =>
    {
        RunFrames(1);
        Thread.Sleep(1);
    });
}
