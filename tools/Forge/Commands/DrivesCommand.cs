/*
 * Fills the online folder with drives of computer racers. Called normally, it writes the tables of
 * raced levels and of riders, then starts the same command once more for each wanted level. Called
 * with the inner switch, it makes and saves the drives of that one level and prints a line about
 * them. The processes share nothing but the content folder, and each writes a file of its own.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;
using Korvalo.Backend.Drives;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Engine.Content;
using Korvalo.Forge.Drives;
using Korvalo.Game.Online.Tournaments;
using Newtonsoft.Json.Linq;

namespace Korvalo.Forge.Commands;

/// <summary>Makes the drives that wait for players where nobody has left one yet.</summary>
internal sealed class DrivesCommand : Command
{
    private const string Folder = "online";
    private const int Riders = 20;

    /// <summary>Tells the command to ride one level in its own process.</summary>
    private const string Here = "--here";

    public override string Arguments => "[LEVEL]...";

    public override string Description => "Lets racers of all strengths ride the listed levels, and keeps their drives for all players, in content/online.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        var assets = new AssetStore();
        Dictionary<int, RacedLevel> levels = ReadLevels();
        // This must come before the tables are written, or every inner process would write them
        // again while others run.
        if (arguments is [Here, var only])
        {
            Write(assets, int.Parse(only, CultureInfo.InvariantCulture));
            return 0;
        }

        Save("levels.json", $"{{\n{string.Join(",\n", levels.Select(static level => $"\"{level.Key}\":{JsonSerializer.Serialize(level.Value)}"))}\n}}\n");
        Save("riders.json", PlainJson.Serialize(Enumerable.Range(0, Riders).Select(i => PackedText.PackValue(Racer.CreateProfile(assets, i).GetCompressed()))));

        List<string> raced = [.. levels.Keys.Select(static level => level.ToString(CultureInfo.InvariantCulture))];
        // Levels that aren't raced are named but don't count as failures.
        foreach (string level in arguments.Except(raced)) Console.WriteLine($"{level,4}  Nobody races there: only the main list's levels are raced.");

        // A program can hold one level at a time.
        IEnumerable<string> wanted = arguments.Count > 0 ? arguments.Intersect(raced) : raced;
        int failed = 0;
        // Without buffering, each worker fetches its next level only when it is free, so that no
        // level waits behind a slow one while others idle. Intersect also drops duplicates, so a
        // level named twice is not ridden by two processes into one file.
        Parallel.ForEach(Partitioner.Create(wanted, EnumerablePartitionerOptions.NoBuffering), level =>
        {
            // Several workers can fail at the same moment, and a plain increment could lose one of
            // them.
            if (RunElsewhere("drives", Here, level) != 0) Interlocked.Increment(ref failed);
        });
        return failed;
    }

    private static void Write(AssetStore assets, int level)
    {
        List<TrackData> drives = new DriveMaker(assets).Make(level);
        Save($"drives/{level}.json", $"[{string.Join(",\n", drives.Select(static drive => PlainJson.Serialize(drive.GetCompressed())))}]\n");
        Console.WriteLine($"{level,4}  {string.Join("  ", drives.Select(static drive => $"{drive.Time,5:F1} s {drive.Bike}"))}");
    }

    /// <summary>
    /// Only levels that have a file of their own are raced; a mere entry in the list isn't enough.
    /// An ID that comes twice throws.
    /// </summary>
    private static Dictionary<int, RacedLevel> ReadLevels() => JArray.Parse(File.ReadAllText(ContentFolder.Find("Json/Levels.json")))
        .Where(static level => File.Exists(ContentFolder.Find($"levels/{level["ID"]}.json")))
        .ToDictionary(static level => (int)level["ID"]!, static level => new RacedLevel(
            (float)level["TargetTimeFor2Stars"]!,
            (float)level["TargetTimeFor3Stars"]!,
            TournamentManager.HasRounds((int)level["ID"]!)));

    /// <summary>
    /// Names may hold a folder, as "drives/7.json" does, so that folder is created first. An
    /// existing file is replaced.
    /// </summary>
    private static void Save(string name, string text)
    {
        string path = Path.Combine(ContentFolder.Path, Folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
