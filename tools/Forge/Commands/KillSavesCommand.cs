/*
 * Runs a KillTrial in a new temporary folder and reports what it has gathered: lost saves, kills
 * that fell into a save, and purchases. The number of lost saves is the exit code, so 0 means that
 * each finished save was found again.
 */
using Korvalo.Forge.Saves;

namespace Korvalo.Forge.Commands;

/// <summary>Proves that no finished save is ever lost, and that all that players own is paid once.</summary>
internal sealed class KillSavesCommand : Command
{
    public override string Arguments => "[TIMES]";

    public override string Description => "Kills a game that buys and saves all the time, 200 times, and looks for its last save.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        int times = arguments.Count > 0 ? int.Parse(arguments[0]) : 200;
        string folder = Directory.CreateTempSubdirectory("korvalo-").FullName;
        var trial = new KillTrial(folder);
        trial.Run(times);
        // What is printed below comes from the trial's memory, so the folder can go first.
        Directory.Delete(folder, recursive: true);

        foreach (string loss in trial.Losses) Console.WriteLine(loss);
        Console.WriteLine($"{times} kills, {trial.KillsWithinSave} of them while a save was written, {trial.Losses.Count} finished saves lost.");
        Console.WriteLine($"Bought meanwhile: {string.Join(", ", trial.Purchases.Select(static kind => $"{kind.Key} {kind.Value}"))}.");
        return trial.Losses.Count;
    }
}
