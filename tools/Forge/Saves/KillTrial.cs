using System.Diagnostics;
using System.Globalization;
using Korvalo.Forge.Commands;

namespace Korvalo.Forge.Saves;

/// <summary>Starts a game that saves all the time and kills it at some moment, again and again. Each finds what the one before it has saved.</summary>
public sealed class KillTrial(string folder)
{
    private const int LongestLife = 250;

    private readonly List<string> _losses = [];

    /// <summary>How often the game was killed while it wrote a save.</summary>
    public int KillsWithinSave { get; private set; }

    /// <summary>Each time that the last finished save was not there.</summary>
    public IReadOnlyList<string> Losses => _losses;

    /// <summary>How many things of each kind were bought.</summary>
    public SortedDictionary<string, int> Purchases { get; } = [];

    public void Run(int times)
    {
        int finished = 0;
        for (int kill = 1; kill <= times; kill++) finished = PlayAndKill(finished);
        PlayAndKill(finished);
    }

    /// <param name="finished">The last save that the game before this one had finished.</param>
    private int PlayAndKill(int finished)
    {
        using Process game = Start();
        string found = game.StandardOutput.ReadLine() ?? "nothing";
        Thread.Sleep(Random.Shared.Next(LongestLife));
        game.Kill();
        string[] saved = game.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        game.WaitForExit();
        if (Directory.GetFiles(folder, "*.tmp").Length > 0) KillsWithinSave++;

        // The last one may have been finished without a chance to say so.
        bool isThere = int.TryParse(found, out int progress) && progress - finished is 0 or 1;
        if (!isThere) _losses.Add($"Save {finished} was finished, but the next game found: {found}");
        foreach (string save in saved)
        {
            // A fault is told in words.
            if (!int.TryParse(save.Split(' ')[0], CultureInfo.InvariantCulture, out int number))
            {
                _losses.Add($"After save {progress}: {save}");
                return progress;
            }

            progress = number;
            string kind = save[(save.IndexOf(' ') + 1)..];
            Purchases[kind] = Purchases.GetValueOrDefault(kind) + 1;
        }

        return progress;
    }

    private Process Start()
    {
        string forge = typeof(KillTrial).Assembly.Location;
        return Process.Start(new ProcessStartInfo("dotnet", [forge, new KeepSavingCommand().Name, folder]) { RedirectStandardOutput = true })!;
    }
}
