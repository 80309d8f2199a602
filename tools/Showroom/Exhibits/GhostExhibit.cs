/*
 * Records one ride through the first level and then restarts that level in several modes which use
 * the recording. Open moves the game's data to a temporary folder, starts the game and calls
 * Record, which leaves the finished ride in the field that Begin hands to each mode. From then on
 * Ride is called before each frame and steers the player's bike at a lower speed, so the two rides
 * drift apart. All waiting goes through RunUntil, which runs the world's frames itself.
 */
using Korvalo.Common.Drives;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The first level, ridden once before the doors open, and again beside that ride.</summary>
public sealed class GhostExhibit : Exhibit
{
    private const float FrameTime = 1f / 60f;

    /// <summary>Kilometres per hour, a little slower than the drive.</summary>
    private const float Pace = 42f;

    private Host _host = null!;
    private TrackData _drive = null!;
    private RiderRule? _rider;
    private BikeController? _bike;

    public override string Description => "A recorded drive in the first level: as the player's ghost, as an opponent, and to be watched.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        _host = host;

        // What is ridden here is no business of the player's own game.
        DirectoryInfo folder = Directory.CreateTempSubdirectory("showroom");
        host.World.Application.Quitting += () => folder.Delete(recursive: true);
        // Set before GameStart.Begin, so that the game already starts with the temporary folder.
        DataFolder.Path = folder.FullName;
        GameStart.Begin(host.World);
        Record();
        // No mode is set here: an ordinary restart is enough, and the predicate looks for the
        // ghost that the game brings by itself.
        Step("ghost", () => Begin(static (_, _) => { }), HasGhost);
        Step("opponent", () => Begin(static (run, drive) =>
        {
            run.SetLeague(drive);
            TrackDataManager.Instance!.SetOpponentData(drive);
        }), HasGhost);
        Step("replay", () => Begin(static (run, drive) => run.SetReplay(drive, null)), HasReplay);
        Step("both", () => Begin(static (run, drive) => run.SetReplay(drive, drive)), static () => HasReplay() && HasGhost());
    }

    private static bool HasGhost() => LevelController.Instance is { Ghost: not null };

    private static bool HasReplay() => LevelController.Instance is { ReplayGhost: not null };

    private void Record()
    {
        RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance is { IsReady: true });
        // The block ends the ridden level before the wait for its track data begins.
        using (var level = new RiddenLevel(_host.World)) new LevelRider(level, RiderKind.Good.CreateNotes()).Ride();
        RunUntil(static () => TrackDataManager.Instance is { TrackData: not null });
        _drive = TrackDataManager.Instance!.TrackData!;
        // Hooked up only after the recording, during which LevelRider has the bike; earlier, two
        // riders would steer it.
        _host.World.BeforeFrameCalls += Ride;
        Begin(static (_, _) => { });
    }

    private void Begin(Action<LevelController, TrackData> setMode)
    {
        LevelController run = LevelController.Instance!;
        int level = run.LevelID;
        SceneController.Instance!.LoadLevel(level);
        // The mode is set after the load was asked for and before RunUntil lets frames run, on the
        // controller fetched above.
        setMode(run, _drive);
        InGameUIController.Instance?.OnStartLevel();
        RunUntil(static () => SceneController.Instance!.IsReady);
    }

    private void RunUntil(Func<bool> isSo) => Await(isSo, () =>
    {
        // Land is built beside the game, and needs its time.
        if (SceneController.Instance is not { IsReady: true }) Thread.Sleep(5);
        // Each pass moves the game on by a sixtieth of a second, however long it really took.
        _host.World.RunFrame(FrameTime);
    });

    private void Ride()
    {
        if (LevelController.Instance is not { PlayerBike: { } bike, IsReplay: false }) return;
        // A restart brings another bike, which needs its own hands and rule. The rule writes to
        // the same hands that the bike reads as its controls.
        if (bike != _bike)
        {
            var hands = new BikeHands();
            (_bike, bike.Controls, _rider) = (bike, hands, new RiderRule(bike, hands) { WantedSpeed = Pace });
        }

        // Not null here: `_bike` starts as null, so the first bike that is found has gone through
        // the block above.
        _rider!.Act();
    }
}
