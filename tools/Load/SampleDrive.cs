using System.Globalization;
using Korvalo.Common.Packing;

namespace Korvalo.Load;

/// <summary>Makes drives that look like recorded ones to a server: a sample each 0.04 seconds, as large as they are when packed.</summary>
public static class SampleDrive
{
    /// <summary>The drive as pools hold it. The same seed gives the same drive.</summary>
    public static string Create(int level, float seconds, int seed = 1, string name = "Rider")
    {
        var random = new Random(seed);
        int count = (int)(seconds / 0.04f) + 1;
        string samples = PlainJson.Serialize(new
        {
            T = Join(count, i => i == 0 ? 0 : 40),
            Y = Join(count, _ => random.Next(-12, 13)),
            Z = Join(count, _ => 10000 / count + random.Next(0, 4)),
            A = Join(count, _ => random.Next(-25, 26)),
            I = string.Join('_', Enumerable.Range(0, count).Select(_ => random.Next(10) == 0 ? "i" : "q")),
        });
        string corrections = PlainJson.Serialize(new
        {
            Z = Join(count / 100, i => 10_000_000 / count * (i + 1)),
            Y = Join(count / 100, _ => random.Next(1000, 9000)),
        });
        string rider = PlainJson.Serialize(new { N = name, F = "FI", M = true, I = new[] { 1, 2, 3, 0, 0, 0 } });
        return PlainJson.Serialize(new
        {
            T = (int)(seconds * 1000f),
            K = "",
            D = PackedText.Pack(samples),
            P = PackedText.Pack(rider),
            B = 1,
            S = 0,
            L = level,
            Tr = 3,
            E = PackedText.Pack(corrections),
        });
    }

    /// <summary>Drives of 30 seconds that nobody rode: from start to goal without a way, standing still, with one leap, and sped up.</summary>
    public static IEnumerable<string> ForgeAll(int level) =>
    [
        Forge(level, 2, 30000, _ => 10000),
        Forge(level, 750, 40, _ => 0),
        Forge(level, 750, 40, i => i == 749 ? 10000 : 0),
        Forge(level, 1500, 20, _ => 7),
    ];

    /// <summary>As letters hold it.</summary>
    public static string CreatePacked(int level, float seconds, int seed = 1) => PackedText.Pack(Create(level, seconds, seed));

    private static string Forge(int level, int samples, int milliseconds, Func<int, int> progress)
    {
        string data = PlainJson.Serialize(new
        {
            T = Join(samples, i => i == 0 ? 0 : milliseconds),
            Y = Join(samples, _ => 0),
            Z = Join(samples, i => i == 0 ? 0 : progress(i)),
            A = Join(samples, _ => 0),
            I = string.Join('_', Enumerable.Repeat('q', samples)),
        });
        string rider = PackedText.Pack("""{"N":"Eve","F":"","M":true,"I":[0,0,0,0,0,0]}""");
        return PlainJson.Serialize(new { T = 30000, K = "", D = PackedText.Pack(data), P = rider, B = 1, S = 0, L = level, Tr = 0, E = "" });
    }

    private static string Join(int count, Func<int, int> next) =>
        string.Join('_', Enumerable.Range(0, count).Select(i => next(i) is not 0 and var number ? number.ToString(CultureInfo.InvariantCulture) : ""));
}
