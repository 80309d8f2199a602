namespace Korvalo.Game.Roads.Chains;

/// <summary>Decides which pieces a chain needs, and where each of them lies.</summary>
internal sealed class ChainLayout
{
    /// <summary>Chains of tiny pieces end early instead of growing without end.</summary>
    private const int MAX_PIECES = 1024;

    private const float MIN_SCALE = 0.01f;

    private readonly List<(VariantData Variant, bool Mirror, float Overlap)> _taken = [];

    private ChainLayout()
    {
    }

    public List<Placement> Placements { get; } = [];

    /// <summary>How far into the sequence the chain reaches.</summary>
    public int UsedEntryCount { get; private set; }

    /// <summary>Entries whose piece can't be laid.</summary>
    public int Skipped { get; private set; }

    /// <summary>Picks further pieces where the sequence is too short.</summary>
    public static ChainLayout LayOut(ChainPlan plan)
    {
        var layout = new ChainLayout();
        float laid = layout.Take(plan);
        layout.Place(plan, laid);
        return layout;
    }

    /// <returns>How long they are together, less what overlaps.</returns>
    private float Take(ChainPlan plan)
    {
        List<SplineMeshChain.Piece> entries = plan.Sequence;
        int most = entries.Count + MAX_PIECES;
        float laid = 0f;
        while (laid < plan.RunLength - VariantData.MIN_LENGTH && UsedEntryCount < most && _taken.Count < MAX_PIECES)
        {
            int index = UsedEntryCount++;
            if (index == entries.Count) entries.Add(plan.Picker.RollPiece(index, index > 0 ? entries[index - 1].variant : -1, -1));
            SplineMeshChain.Piece entry = entries[index];
            if (entry.variant < 0 || entry.variant >= plan.Variants.Length || plan.Variants[entry.variant] is not { } variant)
            {
                Skipped++;
                continue;
            }

            float overlap = _taken.Count == 0 ? 0f : MathF.Min(plan.Overlap, MathF.Min(variant.Length, _taken[^1].Variant.Length) / 2f);
            _taken.Add((variant, entry.mirror, overlap));
            laid += variant.Length - overlap;
        }

        return laid;
    }

    private void Place(ChainPlan plan, float laid)
    {
        bool squashesAll = plan.Fit == SplineMeshChain.FitMode.SquashAll;
        float scale = squashesAll ? FitTo(plan.RunLength, laid) : 1f;
        float start = 0f;
        foreach ((VariantData variant, bool mirror, float overlap) in _taken)
        {
            start -= scale * overlap;
            if (!squashesAll && Placements.Count == _taken.Count - 1) scale = FitTo(plan.RunLength - start, variant.Length);
            Placements.Add(new Placement(variant, mirror, start, scale));
            start += scale * variant.Length;
        }
    }

    private static float FitTo(float room, float length) => Math.Clamp(room / length, MIN_SCALE, 1f);
}
