/*
 * Turns the rows of a tab-separated table into first designs, one for each idea that has none yet.
 * The first row names the columns, and DesignDraft gets each later row as a dictionary by those
 * names.
 */
using Korvalo.Forge.Levels;

namespace Korvalo.Forge.Commands;

/// <summary>Begins the designs of levels, for people to go on with.</summary>
internal sealed class DraftCommand : Command
{
    public override string Arguments => "TABLE.tsv [CODE]...";

    public override string Description => "Writes a first design for each line of a table of ideas, or for some of them, and tells what the game lacks for it. Leaves designs alone that are there.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        string[][] rows = [.. File.ReadLines(arguments[0]).Select(static line => line.Split('\t'))];
        var designs = new DesignFolder();
        foreach (string[] row in rows.Skip(1))
        {
            // Pairing ends with the shorter row, so cells missing at the end of a line leave their
            // columns out of the dictionary, and looking them up throws.
            Dictionary<string, string> idea = rows[0].Zip(row).ToDictionary(static cell => cell.First, static cell => cell.Second);
            if (designs.Names.Contains(idea["id"]) || (arguments.Count > 1 && !arguments.Skip(1).Contains(idea["code"]))) continue;
            var draft = new DesignDraft(idea);
            designs.Write(idea["id"], draft.Text);
            Console.WriteLine($"{idea["id"],-5} {idea["name"],-20} lacks {(draft.Missing.Count > 0 ? string.Join(", ", draft.Missing) : "nothing")}");
        }

        return 0;
    }
}
