using Korvalo.Common.Drives;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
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

    private Host _host = null!;
    private TrackData _drive = null!;
    private SteadyHands? _hands;
    private BikeController? _bike;
    private float _pace;

    public override string Description => "A recorded drive in the first level: as the player's ghost, as an opponent, and to be watched.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        _host = host;

        // What is ridden here is no business of the player's own game.
        DirectoryInfo folder = Directory.CreateTempSubdirectory("showroom");
        host.World.Application.Quitting += () => folder.Delete(recursive: true);
        DataFolder.Path = folder.FullName;
        host.World.BeforeFrameCalls += Ride;
        GameStart.Begin(host.World);
        Record();
        Step("ghost", () => Begin(static (_, _) => { }));
        Step("opponent", () => Begin(static (run, drive) =>
        {
            run.SetLeague(drive);
            TrackDataManager.Instance!.SetOpponentData(drive);
        }));
        Step("replay", () => Begin(static (run, drive) => run.SetReplay(drive, null)));
        Step("both", () => Begin(static (run, drive) => run.SetReplay(drive, drive)));
    }

    private void Record()
    {
        _pace = 52f;
        RunUntil(static () => TrackDataManager.Instance is { TrackData: not null });
        _drive = TrackDataManager.Instance!.TrackData!;
        _pace = 50f;
        Begin(static (_, _) => { });
    }

    private void Begin(Action<LevelController, TrackData> setMode)
    {
        LevelController run = LevelController.Instance!;
        int level = run.LevelID;
        SceneController.Instance!.LoadLevel(level);
        setMode(run, _drive);
        InGameUIController.Instance?.OnStartLevel();
        RunUntil(static () => SceneController.Instance!.IsReady);
    }

    private void RunUntil(Func<bool> isSo)
    {
        while (!isSo())
        {
            // Land is built beside the game, and needs its time.
            if (SceneController.Instance is not { IsReady: true }) Thread.Sleep(5);
            _host.World.RunFrame(FrameTime);
        }
    }

    private void Ride()
    {
        if (LevelController.Instance is not { PlayerBike: { } bike, IsReplay: false }) return;
        if (bike != _bike) (_bike, _hands) = (bike, new SteadyHands(bike));
        _hands!.Pace = _pace;
        _hands.Act();
    }
}
