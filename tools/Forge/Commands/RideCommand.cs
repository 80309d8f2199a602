/*
 * Runs the bike's trials, the proofs for kinds of challenges and those for sections, and prints a
 * table of what was wanted and what was measured. Run reads the arguments, passes the same words
 * to all three groups to choose among them, and adds up their rows and failures. Draw is called
 * for trials if a folder was given. The number of failures is returned, so 0 means that all went
 * as wanted.
 */
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Commands;

/// <summary>Rides all trials, each kind of challenge and the sections that move, and prints what was measured, one line each.</summary>
internal sealed class RideCommand : Command
{
    private const string Row = "{0,-62} {1,-46} {2,-66} {3}";

    public override string Arguments => "[WORDS] [--set NAME=VALUE]... [--strips FOLDER]";

    public override string Description => "Puts the bike through all its trials; draws them into a folder, with changed numbers if asked.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        var tweaks = new List<string>();
        string words = "";
        string? strips = null;
        for (int i = 0; i < arguments.Count; i++)
        {
            // Each option takes the argument after it by moving i on, so that the value isn't read
            // as words too. Of several bare words the last one counts.
            if (arguments[i] == "--set") tweaks.Add(arguments[++i]);
            else if (arguments[i] == "--strips") strips = arguments[++i];
            else words = arguments[i];
        }

        TrialResult[] results = TrialTable.RideAll(new BikeTweaks(tweaks), words, strips is null ? null : (name, ride) => Draw(strips, name, ride));
        Console.WriteLine(Row, "trial", "wanted", "measured", "");
        foreach (TrialResult result in results)
        {
            Console.WriteLine(Row, result.Name, result.Trial.Wanted, result.Outcome.Measured, result.Outcome.IsOk ? "ok" : "NO");
        }

        int failed = results.Count(static result => !result.Outcome.IsOk);
        // Starts with the trials; the two loops below add their own rows, so that count and failed
        // cover the same things.
        int count = results.Length;
        foreach (KindProof proof in KindProof.RideAll(words))
        {
            // Without a level that has this kind there is no ride, and that fails just like a lost
            // one.
            bool isWon = proof.Ride is { IsFinished: true };
            Console.WriteLine(Row, proof.Name, $"is won in level {proof.Level}", proof.Ride?.ToString() ?? "no level has it", isWon ? "ok" : "NO");
            count++;
            if (!isWon) failed++;
        }

        foreach (SectionProof proof in SectionProof.RideAll(words))
        {
            Console.WriteLine(Row, proof.Name, "is passed, however one comes", string.Join(", ", proof.Rides), proof.IsOk ? "ok" : "NO");
            count++;
            if (!proof.IsOk) failed++;
        }

        // Words that match nothing must not look like success, as no failures would.
        if (count == 0)
        {
            Console.WriteLine($"No trial is called \"{words}\". Sections name theirs themselves.");
            return 1;
        }

        Console.WriteLine($"{count - failed} of {count} as wanted.");

        // Measured for information: slow steps change nothing in what is returned.
        using var crowd = new CrowdedYard();
        (double median, double slow, long bytes) = crowd.Measure();
        Console.WriteLine($"A physics step with bike, ghost and 100 moving props takes {median:F2} ms, one in a hundred {slow:F2} ms, and allocates {bytes} bytes.");
        return failed;
    }

    /// <summary>
    /// Signs other than letters and digits become dashes, since trial names may hold what file
    /// names can't: "a/b 2" is written to a-b-2.svg.
    /// </summary>
    private static void Draw(string folder, string name, TrialRide ride)
    {
        Directory.CreateDirectory(folder);
        string file = string.Concat(name.Select(static letter => char.IsLetterOrDigit(letter) ? letter : '-'));
        FilmStrip.Write(Path.Combine(folder, file + ".svg"), ride, interval: 0.2f);
    }
}
