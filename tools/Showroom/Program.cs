using System.Globalization;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;

namespace Korvalo.Showroom;

/// <summary>Opens one exhibit in a window, or saves a picture of it after a number of frames.</summary>
internal static class Program
{
    private const string Usage = """
        showroom                                      lists all exhibits
        showroom NAME                                 opens one in a window
        showroom NAME --picture FILE                  saves a picture of it and ends
            --frames N                                after so many frames of 1/60 s (60)
            --size WIDTHxHEIGHT                       in pixels (1280x720)
            --step STEP                               runs the steps up to this one first, each followed by the frames
            --quality low|middle|high                 whatever the machine can do in time
        """;

    private static int Main(string[] arguments)
    {
        Exhibit[] exhibits = FindExhibits();
        if (arguments.Length == 0)
        {
            foreach (Exhibit each in exhibits) Console.WriteLine($"{each.Name,-16} {each.Description}");
            return 0;
        }

        Exhibit? exhibit = Array.Find(exhibits, each => each.Name == arguments[0]);
        if (exhibit is null)
        {
            Console.Error.WriteLine($"There is no exhibit \"{arguments[0]}\".\n{Usage}");
            return 1;
        }

        string? picture = Option(arguments, "--picture");
        int frames = int.Parse(Option(arguments, "--frames") ?? "60", CultureInfo.InvariantCulture);
        int[] size = [.. (Option(arguments, "--size") ?? "1280x720").Split('x').Select(int.Parse)];

        using var host = new Host(new HostOptions { Title = exhibit.Name, Width = size[0], Height = size[1], IsHidden = picture is not null, IsStepped = picture is not null });
        if (Option(arguments, "--quality") is { } quality) host.Renderer.Quality = QualityOf(quality);
        exhibit.Open(host);
        if (picture is null) host.Run();
        else TakePicture(host, exhibit, Option(arguments, "--step"), frames, picture, size);
        return 0;
    }

    private static void TakePicture(Host host, Exhibit exhibit, string? lastStep, int frames, string path, int[] size)
    {
        RunFrames(host, frames);
        if (lastStep is not null)
        {
            foreach ((string name, Action act) in exhibit.Steps)
            {
                act();
                RunFrames(host, frames);
                if (name == lastStep) break;
            }
        }

        host.SavePicture(path, size[0], size[1]);
    }

    private static void RunFrames(Host host, int frames)
    {
        for (int i = 0; i < frames; i++) host.RunFrame(1f / 60f);
    }

    private static Exhibit[] FindExhibits() =>
    [
        .. typeof(Program).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Exhibit)) && !type.IsAbstract)
            .Select(type => (Exhibit)Activator.CreateInstance(type)!)
            .OrderBy(exhibit => exhibit.Name, StringComparer.Ordinal),
    ];

    private static Quality QualityOf(string name) => name switch { "low" => Quality.Low, "middle" => Quality.Middle, _ => Quality.High };

    private static string? Option(string[] arguments, string name)
    {
        int place = Array.IndexOf(arguments, name);
        return place >= 0 && place + 1 < arguments.Length ? arguments[place + 1] : null;
    }
}
