using Korvalo.Engine.Content;

namespace Korvalo.Forge.Levels;

/// <summary>
/// Remembers in which state each level was proved last, a line for each. The file lies beside the designs and goes with the changes that it tells of.
/// Where two people's work meets, a level may have several lines: each of them is true.
/// </summary>
public sealed class ProofRecord(string file)
{
    private readonly List<LevelPrint> _prints = File.Exists(file) ? [.. File.ReadLines(file).Select(LevelPrint.Parse).OfType<LevelPrint>()] : [];

    /// <summary>The game's own.</summary>
    public static ProofRecord Open() => new(Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "design", "proofs.txt"));

    public IEnumerable<LevelPrint> Find(string level) => _prints.Where(print => print.Level == level);

    /// <summary>Takes over what was found out about some levels. Those that failed are unproved from now on.</summary>
    public void Write(IReadOnlyCollection<LevelPrint> proved, IReadOnlyCollection<string> failed)
    {
        _prints.RemoveAll(print => failed.Contains(print.Level) || proved.Any(each => each.Level == print.Level));
        _prints.AddRange(proved);
        File.WriteAllLines(file, _prints.Select(static print => print.ToString()).Order(StringComparer.Ordinal));
    }
}
