using System.Globalization;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Rides;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;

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
        Directory.CreateDirectory(arguments[1]);
        float[] places = [.. arguments.Skip(2).Select(static metres => float.Parse(metres, CultureInfo.InvariantCulture)).Order()];
        Visit(arguments[0], places, (host, place) =>
        {
            string file = $"{Path.Combine(arguments[1], arguments[0])}-{place:F0}.png";
            host.SavePicture(file, Width, Height);
            Console.WriteLine(file);
        });
        return 0;
    }

    /// <summary>Plays a level, and stops at so many metres from the start.</summary>
    /// <param name="name">The level's number.</param>
    /// <param name="places">In their order; without any there are five, all along the way.</param>
    internal static void Visit(string name, float[] places, Action<Host, float> photograph)
    {
        // He learns the level before, so that no picture shows what follows a crash.
        var assets = new AssetStore();
        PaceNotes notes = RiderKind.Beginner.CreateNotes();
        RiderKind.Beginner.Ride(bike => new RiddenLevel(assets, name, bike), notes);
        DirectoryInfo player = Directory.CreateTempSubdirectory("korvalo-");
        DataFolder.Path = player.FullName;
        using (var host = new Host(new HostOptions { Width = Width, Height = Height, IsHidden = true, IsStepped = true }))
        {
            host.Renderer.Quality = Quality.High;
            Open(host, int.Parse(name, CultureInfo.InvariantCulture));
            using var level = new RiddenLevel(host.World);
            if (places.Length == 0) places = [0f, level.GoalZ * 0.25f, level.GoalZ * 0.5f, level.GoalZ * 0.75f, level.GoalZ - 12f];
            var rider = new LevelRider(level, notes);
            foreach (float place in places)
            {
                while (!rider.Ride(place).IsFinished && rider.Learn()) InGameUIController.Instance!.OnCheckpointButtonClicked();
                photograph(host, place);
            }
        }

        player.Delete(recursive: true);
    }

    /// <summary>Who has never played is led straight into the first level, and from there into any other.</summary>
    private static void Open(Host host, int id)
    {
        GameStart.Begin(host.World);
        RunUntilReady(host);
        if (LevelController.Instance!.LevelID == id) return;
        SceneController.Instance!.LoadLevel(id);
        RunUntilReady(host);
    }

    private static void RunUntilReady(Host host)
    {
        while (LevelController.Instance?.PlayerBike is null || SceneController.Instance is not { IsReady: true }) host.World.RunFrame(FrameTime);
        for (int i = 0; i < 120; i++) host.World.RunFrame(FrameTime);
    }
}
