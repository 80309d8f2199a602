/*
 * Fills a content folder with levels and versions and, if drives are wanted, with riders and one
 * file of drives per level.
 */
using System.Globalization;
using System.Text.Json;
using Korvalo.Backend.Drives;
using Korvalo.Common.Packing;

namespace Korvalo.Load;

/// <summary>Writes what ships with the game for all players, with made-up drives. All levels give three stars for 28 seconds, and two for 40.</summary>
public static class SampleContent
{
    public static void Write(string folder, int levels, int drivesPerLevel)
    {
        Directory.CreateDirectory(Path.Combine(folder, "drives"));
        Write("levels.json", Enumerable.Range(0, levels).ToDictionary(static level => level, static _ => new RacedLevel(TwoStars: 40f, ThreeStars: 28f, HasRounds: true)));
        Write<string[]>("versions.json", ["1_0", "8", "9"]);
        // Without drives there is neither a riders.json nor a file in the drives folder.
        if (drivesPerLevel == 0) return;

        Write("riders.json", Enumerable.Range(0, 20).Select(static i => PackedText.Pack($$"""{"N":"Rider{{i}}","F":"FI","M":true,"I":[0,0,0,0,0,0]}""")));
        for (int level = 0; level < levels; level++)
        {
            // Each drive is 5 seconds faster than the one before: six of them take 60, 55, 50, 45,
            // 40 and 35 seconds. The thirteenth would last 0.
            string[] drives = [.. Enumerable.Range(0, drivesPerLevel).Select(i => SampleDrive.Create(level, 60f - 5f * i, i, $"Rider{i}"))];
            // The drives are JSON already, so they are joined by hand; serializing them again
            // would turn them into quoted strings.
            File.WriteAllText(Path.Combine(folder, "drives", level.ToString(CultureInfo.InvariantCulture) + ".json"), $"[{string.Join(",\n", drives)}]");
        }

        void Write<T>(string name, T value) => File.WriteAllText(Path.Combine(folder, name), JsonSerializer.Serialize(value));
    }
}
