/*
 * Draws a level's review as an SVG sheet and prints its doubts. Run draws a single level itself,
 * but passes several one by one to RunElsewhere under this command's name. Doubts don't count as
 * failures.
 */
using Korvalo.Engine.Content;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;
using Korvalo.Forge.Sheets;

namespace Korvalo.Forge.Commands;

/// <summary>Shows a level at a glance, and says where to look twice.</summary>
internal sealed class SheetCommand : Command
{
    public override string Arguments => "[LEVEL]...";

    public override string Description => "Draws levels into out/sheets, with a picture of each second above its sections, and tells where players may be bored or miss something.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        string[] levels = arguments.Count > 0 ? [.. arguments] : [.. new DesignFolder().Names];
        // With one name given, the other run takes the path below, so this goes no deeper. The
        // result is how many levels ended with something other than 0.
        if (levels.Length > 1) return levels.Count(level => RunElsewhere(Name, level) != 0);
        GameRide.AsNewPlayer(() => Draw(levels[0]));
        return 0;
    }

    private static void Draw(string level)
    {
        var review = new Review(level);
        // The folder out lies beside the content folder, not in it.
        string folder = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "out", "sheets");
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, $"{level}.svg");
        LevelSheet.Write(file, review);
        Console.WriteLine(review.Title);
        foreach (Doubt doubt in review.Doubts) Console.WriteLine($"      {doubt}");
        Console.WriteLine($"      {file}");
    }
}
