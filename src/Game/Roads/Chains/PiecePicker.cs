using Korvalo.Engine.Maths;

namespace Korvalo.Game.Roads.Chains;

/// <summary>Picks pieces at random, but for each place of a chain always the same.</summary>
/// <param name="Weights">How often each kind is picked, beside the others; 0 for those that never are.</param>
internal sealed record PiecePicker(int Seed, float[] Weights, bool AvoidRepeats, float MirrorChance)
{
    /// <param name="index">The place.</param>
    /// <param name="avoid">The kind that stands before it, or -1.</param>
    /// <param name="avoidNext">The kind that will stand after it, or -1.</param>
    public SplineMeshChain.Piece RollPiece(int index, int avoid, int avoidNext)
    {
        var random = new RandomSource(unchecked((Seed * 73856093) ^ (index * 19349663 + 19349663)));
        List<int> candidates = [.. Enumerable.Range(0, Weights.Length).Where(i => Weights[i] > 0f)];
        if (AvoidRepeats && candidates.Count >= 2)
        {
            candidates.Remove(avoid);
            if (candidates.Count >= 2) candidates.Remove(avoidNext);
        }

        float rest = random.Fraction() * candidates.Sum(i => Weights[i]);
        int pick = 0;
        foreach (int candidate in candidates)
        {
            pick = candidate;
            rest -= Weights[candidate];
            if (rest < 0f) break;
        }

        return new SplineMeshChain.Piece { variant = pick, mirror = MirrorChance > 0f && random.Fraction() <= MirrorChance };
    }
}
