using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Chains;

/// <summary>A finished chain.</summary>
/// <param name="Status">What was done, or why there is nothing to show.</param>
/// <param name="Sequence">The pieces that were stored, and those that were picked.</param>
/// <param name="UsedEntryCount">How many of them the chain needs.</param>
internal sealed record ChainResult(string Status, List<SplineMeshChain.Piece> Sequence, int UsedEntryCount)
{
    public Mesh? Shown { get; init; }

    /// <summary>One for each list of triangles.</summary>
    public List<Material?> Materials { get; init; } = [];

    /// <summary>What bodies touch; large chains in several parts.</summary>
    public List<Mesh> Solids { get; init; } = [];
}
