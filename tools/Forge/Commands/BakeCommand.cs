/*
 * Runs LevelBaker over the levels named, or over all that LevelFiles lists, with one AssetStore
 * for the whole run. A level that can't be baked is reported and counted, and the next one still
 * gets its turn.
 */
using Korvalo.Engine.Content;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Commands;

/// <summary>Measures in levels what would take too long while they load, and keeps it in their files.</summary>
internal sealed class BakeCommand : Command
{
    public override string Arguments => "[LEVEL]...";

    public override string Description => "Measures the legs of ramps and what else levels must know, and writes it into their files.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        var assets = new AssetStore();
        int failed = 0;
        foreach (string level in arguments.Count > 0 ? arguments : [.. LevelFiles.ListNames(assets)])
        {
            try
            {
                Console.WriteLine($"{level}: {LevelBaker.Bake(assets, level)} parts measured.");
            }
            catch (InvalidOperationException exception)
            {
                // Only an InvalidOperationException counts as the failure of one level; any other
                // exception ends the run.
                Console.Error.WriteLine(exception.Message);
                failed++;
            }
        }

        return failed;
    }
}
