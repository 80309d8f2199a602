using System.Globalization;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Rides;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell.Flow;

namespace Korvalo.Forge.Commands;

/// <summary>Shows places of a level as players see them.</summary>
internal sealed class PhotoCommand : Command
{
    private const int Width = 1280;
    private const int Height = 720;
    private const float FrameTime = 1f / 60f;

    public override string Arguments => "LEVEL FOLDER [METRES]...";

    public override string Description => "Plays a level and photographs it at so many metres from the start.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2)
        {
            Console.Error.WriteLine($"forge {Name} {Arguments}");
            return 1;
        }

        int id = int.Parse(arguments[0], CultureInfo.InvariantCulture);

        // He learns the level before, so that no picture shows what follows a crash.
        var assets = new AssetStore();
        PaceNotes notes = RiderKind.Beginner.CreateNotes();
        RiderKind.Beginner.Ride(bike => new RiddenLevel(assets, arguments[0], bike), notes);
        Directory.CreateDirectory(arguments[1]);
        DirectoryInfo player = Directory.CreateTempSubdirectory("korvalo-");
        DataFolder.Path = player.FullName;
        using (var host = new Host(new HostOptions { Width = Width, Height = Height, IsHidden = true, IsStepped = true }))
        {
            host.Renderer.Quality = Quality.High;
            Open(host, id);
            using var level = new RiddenLevel(host.World);
            float[] places = arguments.Count > 2
                ? [.. arguments.Skip(2).Select(static metres => float.Parse(metres, CultureInfo.InvariantCulture)).Order()]
                : [0f, level.GoalZ * 0.25f, level.GoalZ * 0.5f, level.GoalZ * 0.75f, level.GoalZ - 12f];
            Ride(host, new LevelRider(level, notes), level, places, Path.Combine(arguments[1], arguments[0]));
        }

        player.Delete(recursive: true);
        return 0;
    }

    /// <summary>Who has never played is led straight into the first level, and from there into any other.</summary>
    private static void Open(Host host, int id)
    {
        GameStart.Begin(host.World);
        RunUntilReady(host);
        if (LevelController.Instance!.LevelID == id) return;
        SceneController.Instance!.LoadLevel(id);
        LevelController.Instance.SetLevelID(id);
        RunUntilReady(host);
    }

    private static void RunUntilReady(Host host)
    {
        while (LevelController.Instance?.PlayerBike is null || SceneController.Instance is not { IsReady: true }) host.World.RunFrame(FrameTime);
        for (int i = 0; i < 120; i++) host.World.RunFrame(FrameTime);
    }

    private static void Ride(Host host, LevelRider rider, RiddenLevel level, float[] places, string name)
    {
        foreach (float place in places)
        {
            while (!rider.Ride(place).IsFinished && rider.Learn()) InGameUIController.Instance!.OnCheckpointButtonClicked();

            string file = $"{name}-{place:F0}.png";
            host.SavePicture(file, Width, Height);
            Console.WriteLine(file);
        }
    }
}
