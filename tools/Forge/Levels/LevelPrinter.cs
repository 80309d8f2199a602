/*
 * Boils down everything a level's rides hang on to three short hashes, so that two prints can be
 * compared instead of the files. Take follows the quoted paths from the level's file through every
 * JSON file it reaches, and signs what it finds apart from the level's own design. The rules, the
 * challenges and each file's sign are worked out once and kept, so an instance doesn't notice
 * files that change after it has read them.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Korvalo.Engine.Content;
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Levels;

/// <summary>Takes the prints of levels.</summary>
/// <param name="home">The folder with the game's sources, which hold the rules of riding.</param>
public sealed partial class LevelPrinter(AssetStore assets, string home)
{
    private const int Length = 12;

    /// <summary>Files and folders that each ride hangs on, seen from the folder that holds all.</summary>
    private static readonly string[] Common =
    [
        "src/Engine/Physics", "src/Engine/Scenes", "src/Engine/Maths", "src/Engine/Animation", "src/Game/Bikes", "src/Game/Levels", "src/Game/Terrain",
        "src/Game/Roads", "src/Game/Scenery", "src/Game/Shell/LevelBuilding", "src/Game/Shell/Timing", "tools/Forge/Rides",
        "tools/Forge/Levels/LevelProof.cs", "Directory.Packages.props", "content/templates/bike.json", "content/templates/ramps.json",
    ];

    private readonly Dictionary<string, string> _known = [];
    /// <summary>
    /// Only the texts count here, not the names; a path that doesn't exist adds nothing.
    /// </summary>
    private readonly Lazy<string> _rules = new(() => Sign(Common.SelectMany(name => ListFiles(Path.Combine(home, name))).Select(File.ReadAllText)));
    private readonly Lazy<JsonArray?> _challenges = new(() => ReadChallenges(assets));

    public LevelPrint Take(string level)
    {
        string file = LevelFiles.GetPath(assets, level);
        var things = new SortedSet<string>(StringComparer.Ordinal);
        Gather(file, things);
        // Gather begins with the level's own file, which belongs to the design; left in, each edit
        // of the level would change both signs.
        things.Remove(file);
        string challenges = _challenges.Value?.FirstOrDefault(each => $"{each?["levelId"] ?? 0}" == level)?.ToJsonString() ?? "";
        return new LevelPrint(level, Sign([Sign(file), challenges]), Sign(things.Select(Sign)), _rules.Value);
    }

    /// <summary>
    /// Sorted, since the order of enumeration isn't guaranteed and another order would give another
    /// sign.
    /// </summary>
    private static IEnumerable<string> ListFiles(string path) =>
        Directory.Exists(path) ? Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal) : File.Exists(path) ? [path] : [];

    private static JsonArray? ReadChallenges(AssetStore assets)
    {
        string path = assets.GetFullPath(ChallengeList.File);
        return File.Exists(path) ? JsonNode.Parse(File.ReadAllText(path))?["LevelChallengeData"]?["levels"] as JsonArray : null;
    }

    private static string Sign(IEnumerable<string> texts) => Sign(Encoding.UTF8.GetBytes(string.Join('\n', texts)));

    private static string Sign(byte[] data) => Convert.ToHexStringLower(SHA256.HashData(data))[..Length];

    private string Sign(string file)
    {
        string path = assets.GetFullPath(file);
        // A missing file is signed "none", and that is kept too.
        if (!_known.TryGetValue(file, out string? sign)) _known[file] = sign = File.Exists(path) ? Sign(File.ReadAllBytes(path)) : "none";
        return sign;
    }

    /// <summary>Levels name templates, and these name others and models.</summary>
    private void Gather(string file, SortedSet<string> things)
    {
        string path = assets.GetFullPath(file);
        // Add returns false for a file already seen, which also ends circles of templates that
        // name each other.
        if (!File.Exists(path) || !things.Add(file) || !file.EndsWith(".json", StringComparison.Ordinal)) return;
        foreach (Match match in SolidThings().Matches(File.ReadAllText(path))) Gather(match.Groups[1].Value, things);
    }

    /// <summary>
    /// Stops at a quote or "#", so "models/a.glb#wheel" gives models/a.glb.
    /// </summary>
    [GeneratedRegex(@"""((?:templates|models|data)/[^""#]+)")]
    private static partial Regex SolidThings();
}
