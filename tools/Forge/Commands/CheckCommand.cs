/*
 * Checks the content in two passes and adds up the mistakes of both in one count. First the
 * AssetStore loads everything while Print listens to the log, then ChallengeFit and RewardFit
 * compare what was loaded. The exit code is 1 if anything was counted, however much it was.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Models;
using Korvalo.Forge.Economy;
using Korvalo.Forge.Levels;

namespace Korvalo.Forge.Commands;

/// <summary>Loads every file of the content and prints what is wrong with it.</summary>
internal sealed class CheckCommand : Command
{
    /// <summary>
    /// Guards the count and the console while Print is subscribed, so that entries logged from
    /// several threads are neither lost nor mixed.
    /// </summary>
    private readonly Lock _gate = new();
    private int _mistakeCount;

    public override string Arguments => "[FOLDER]";

    public override string Description => "Loads all content and names file and line of every mistake.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        var assets = new AssetStore(arguments.Count > 0 ? Path.GetFullPath(arguments[0]) : ContentFolder.Path, ContentTypes.OfProgram);
        Log.Written += Print;
        int fileCount = assets.CheckAll();
        Log.Written -= Print;
        foreach (string mistake in ChallengeFit.FindMistakes(assets).Concat(new RewardFit(assets).FindMistakes()))
        {
            _mistakeCount++;
            Console.WriteLine(mistake);
        }

        // Large models are only mentioned: they don't raise the count and so can't fail the check.
        string[] large = [.. assets.ListFiles().Where(path => path.EndsWith(ModelLoader.Ending, StringComparison.Ordinal) && !ModelLoader.IsSmall(assets.GetFullPath(path)))];
        if (large.Length > 0) Console.WriteLine($"Four times as large as they could be, until \"art/make small\" has seen them: {string.Join(", ", large)}.");

        Console.WriteLine($"{fileCount} content files, {(_mistakeCount == 0 ? "no" : _mistakeCount)} mistakes.");
        return _mistakeCount == 0 ? 0 : 1;

        void Print(LogEntry entry)
        {
            if (entry.Level is LogLevel.Information) return;
            lock (_gate)
            {
                // Warnings are printed but not counted, so content with nothing but warnings
                // passes.
                if (entry.Level is not LogLevel.Warning) _mistakeCount++;
                Console.WriteLine(Describe(entry, assets.Folder));
            }
        }
    }

    /// <summary>Files are named from where the command was called, so that editors can open them.</summary>
    private static string Describe(LogEntry entry, string folder)
    {
        string subject = entry.Subject;
        // A subject can carry a place after its path, so the path ends at the first colon or hash:
        // of "levels/3.json:12", "levels/3.json" is looked up. The place stays in what is printed.
        bool isFile = File.Exists(Path.Combine(folder, subject.Split(':', '#')[0]));
        if (isFile) subject = Path.Combine(Path.GetRelativePath(Environment.CurrentDirectory, folder), subject);
        return entry.Exception is null ? $"{subject}: {entry.Message}" : $"{subject}: {entry.Message} {entry.Exception.Message}";
    }
}
