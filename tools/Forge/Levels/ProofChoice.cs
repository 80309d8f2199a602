using System.Security.Cryptography;
using System.Text;

namespace Korvalo.Forge.Levels;

/// <summary>
/// Which levels to prove where there is no time for all. What was designed anew is ridden in any case. Then come levels of which some thing
/// has changed, and those that only the rules of riding may have changed, for as long as there is time; and a few of the others.
/// </summary>
/// <param name="Certain">To be ridden however long it takes.</param>
/// <param name="Others">To be ridden one after the other while there is time.</param>
/// <param name="Reason">In words, for whoever wonders.</param>
public sealed record ProofChoice(IReadOnlyList<string> Certain, IReadOnlyList<string> Others, string Reason)
{
    private const int SampleSize = 4;

    /// <param name="levels">All levels as they are now.</param>
    public static ProofChoice Make(IReadOnlyCollection<LevelPrint> levels, ProofRecord record)
    {
        // Each state of the game brings other levels to the front, and the same state always the same.
        int turn = BitConverter.ToUInt16(SHA256.HashData(Encoding.UTF8.GetBytes(string.Concat(levels))));
        LevelPrint[] waiting = [.. levels.Skip(turn % Math.Max(1, levels.Count)), .. levels.Take(turn % Math.Max(1, levels.Count))];

        string[] designed = Take(static (now, then) => now.Design == then.Design);
        string[] built = Take(static (now, then) => now.Things == then.Things && now.Design == then.Design);
        string[] ruled = Take(static (now, then) => now == then);
        string[] same = [.. waiting.Select(static print => print.Level)];
        string[] sample = [.. same.Take(SampleSize)];
        return new ProofChoice(designed, [.. sample, .. built, .. ruled],
            $"{designed.Length} are new or designed anew; {built.Length} are made of things that have changed; {ruled.Length} were proved before the rules of riding changed; "
            + $"{sample.Length} of the other {same.Length} are a sample");

        // Those that have never been proved in a state that was alike.
        string[] Take(Func<LevelPrint, LevelPrint, bool> isAlike)
        {
            string[] taken = [.. waiting.Where(now => !record.Find(now.Level).Any(then => isAlike(now, then))).Select(static print => print.Level)];
            waiting = [.. waiting.Where(print => !taken.Contains(print.Level))];
            return taken;
        }
    }
}
