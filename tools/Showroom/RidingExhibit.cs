using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;

namespace Korvalo.Showroom;

/// <summary>Shows things that are only there in the whole game, in the hands of a new player in the first level.</summary>
public abstract class RidingExhibit : Exhibit
{
    private const float FrameTime = 1f / 60f;

    private Host _host = null!;

    protected static LevelController Run => LevelController.Instance!;

    protected void Begin(Host host)
    {
        _host = host;
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        GameStart.Begin(host.World);
        RunUntil(static () => SceneController.Instance is { IsReady: true } && LevelController.Instance?.PlayerBike is not null);
    }

    protected void RunFrames(int count)
    {
        for (int i = 0; i < count; i++) _host.World.RunFrame(FrameTime);
    }

    protected void RunUntil(Func<bool> isSo) => Await(isSo, () =>
    {
        bool isLoading = SceneController.Instance is not { IsReady: true };
        if (isLoading) Thread.Sleep(2);

        // A window shows no level before it has been drawn.
        if (isLoading) _host.RunFrame(FrameTime);
        else _host.World.RunFrame(FrameTime);
    });
}
