using System.ComponentModel;
using System.Diagnostics;
using System.Text.RegularExpressions;
using Korvalo.Engine.Content;

namespace Korvalo.Forge.Levels;

/// <summary>
/// Which levels to prove where there is no time for all: those that the present work may have changed, and some of the others, which are
/// different ones after each step of the main line. Where nothing tells what was changed, it is all of them.
/// </summary>
/// <param name="Reason">In words, for whoever wonders.</param>
public sealed partial record ProofChoice(IReadOnlyList<string> Levels, string Reason)
{
    /// <summary>Names the commit to compare with, where that is not the one at which the present work left the main line.</summary>
    private const string BaseVariable = "KORVALO_BASE";

    private const int SampleSize = 6;

    /// <summary>What each ride hangs on. Names begin so, seen from the folder that holds all.</summary>
    private static readonly string[] Common =
    [
        "src/Engine/Physics/", "src/Engine/Scenes/", "src/Engine/Maths/", "src/Engine/Animation/", "src/Game/Bikes/", "src/Game/Levels/", "src/Game/Terrain/",
        "src/Game/Roads/", "src/Game/Scenery/", "src/Game/Shell/LevelBuilding/", "src/Game/Shell/Timing/", "tools/Forge/Rides/",
        "tools/Forge/Levels/LevelProof.cs", "Directory.Packages.props", "content/templates/bike.json", "content/templates/ramps.json",
    ];

    private static string Home => Path.GetDirectoryName(ContentFolder.Path)!;

    /// <summary>Asks git what is new here.</summary>
    public static ProofChoice Make(AssetStore assets)
    {
        string[] all = [.. LevelBaker.ListLevels(assets)];
        if (FindBase() is not { } start || Ask("diff", "--name-only", start) is not { } changed || Ask("ls-files", "--others", "--exclude-standard") is not { } added)
            return new ProofChoice(all, "all, since nothing tells what is new here");
        if (changed.Length + added.Length == 0) return new ProofChoice(all, "all, since this is the main line itself");
        return Choose(assets, [.. changed, .. added], Convert.ToInt32(start[..4], 16));
    }

    /// <param name="changed">The files that are new or different.</param>
    /// <param name="turn">Another number brings other levels into the sample.</param>
    public static ProofChoice Choose(AssetStore assets, IReadOnlyCollection<string> changed, int turn)
    {
        string[] all = [.. LevelBaker.ListLevels(assets)];
        string? common = changed.FirstOrDefault(static file => Array.Exists(Common, start => file.StartsWith(start, StringComparison.Ordinal)));
        if (common is not null) return new ProofChoice(all, $"all, since every ride hangs on {common}");

        Dictionary<string, bool> known = changed.Where(static file => file.StartsWith("content/", StringComparison.Ordinal))
            .ToDictionary(static file => file["content/".Length..], static _ => true);
        string[] touched = [.. all.Where(level => IsTouched($"levels/{level}.json"))];
        string[] others = [.. all.Except(touched)];
        string[] sample = [.. others.Concat(others).Skip(turn % Math.Max(1, others.Length)).Take(Math.Min(SampleSize, others.Length))];
        return new ProofChoice([.. touched, .. sample], $"{touched.Length} that may have changed and {sample.Length} of the other {others.Length}");

        // Levels name templates, and these name others and models.
        bool IsTouched(string file)
        {
            if (known.TryGetValue(file, out bool isTouched)) return isTouched;
            known[file] = false;
            string path = assets.GetFullPath(file);
            if (!file.EndsWith(".json", StringComparison.Ordinal) || !File.Exists(path)) return false;
            return known[file] = SolidThings().Matches(File.ReadAllText(path)).Any(match => IsTouched(match.Groups[1].Value));
        }
    }

    /// <summary>The commit at which the present work left the main line.</summary>
    private static string? FindBase()
    {
        string[] names = Environment.GetEnvironmentVariable(BaseVariable) is { Length: > 0 } named ? [named] : ["origin/HEAD", "origin/main", "main"];
        return names.Select(static name => Ask("merge-base", "HEAD", name)).FirstOrDefault(static answer => answer is { Length: 1 })?[0];
    }

    /// <summary>The lines that git answers; none at all if it can't.</summary>
    private static string[]? Ask(params string[] question)
    {
        try
        {
            using Process git = Process.Start(new ProcessStartInfo("git", ["-C", Home, .. question]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            string answer = git.StandardOutput.ReadToEnd();
            git.WaitForExit();
            return git.ExitCode == 0 ? answer.Split('\n', StringSplitOptions.RemoveEmptyEntries) : null;
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    [GeneratedRegex(@"""((?:templates|models|data)/[^""#]+)")]
    private static partial Regex SolidThings();
}
