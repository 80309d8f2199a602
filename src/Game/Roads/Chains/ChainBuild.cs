/*
 * Turns a ChainPlan into a ChainResult: bumps first cut extra rows into the variants, then
 * ChainLayout picks and places the pieces, and ChainAssembly combines them into one mesh. Each way
 * out hands back plan.Sequence, which the layout may have lengthened by its picks, so that the
 * component can keep them. The variants' meshes are changed on the way, so nothing else may share
 * them. A refusal is a result whose Shown is empty and whose Status says why.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Roads.Extending;

namespace Korvalo.Game.Roads.Chains;

/// <summary>Builds chains, on any thread.</summary>
internal static class ChainBuild
{
    public static ChainResult Run(ChainPlan plan)
    {
        if (plan.RunLength <= VariantData.MIN_LENGTH) return new ChainResult("Nothing to lay down — the run has no length.", plan.Sequence, 0);

        // Rows go in before the corners are counted, so that the limit below holds for the
        // enlarged meshes: 200 added corners in a variant laid ten times count as 2,000.
        string noise = plan.Bumps is { } bumps ? AddRows(plan.Variants, bumps) : "";
        ChainLayout layout = ChainLayout.LayOut(plan);
        List<Placement> pieces = layout.Placements;
        int corners = pieces.Sum(static piece => piece.Variant.Mesh.Vertices.Count);
        // Has to return before Describe, whose Min and Max throw on an empty list.
        if (pieces.Count == 0) return Refuse("Nothing to lay down — every Sequence entry points at a missing or unreadable variant.");
        if (corners > MeshSlicer.MAX_VERTICES)
        {
            return Refuse($"Not built — {corners:N0} vertices is past the {MeshSlicer.MAX_VERTICES:N0} limit. "
                + "Shorten the run or split it into several chains.");
        }

        var assembly = new ChainAssembly(plan);
        Mesh mesh = assembly.Combine(pieces);
        string skipped = layout.Skipped > 0 ? $" {layout.Skipped} entries skipped (missing or unreadable variant)." : "";

        // Pieces with colours of their own need none.
        string bare = assembly.Materials.Contains(null) && mesh.Colours.Count == 0 ? " Some submeshes have no material — fill Materials." : "";
        return new ChainResult($"{Describe(plan, layout)}{noise}{skipped}{bare}", plan.Sequence, layout.UsedEntryCount)
        {
            Shown = mesh,
            Materials = assembly.Materials,
            Solids = plan.IsSolid ? RunBuild.MakeSolid(mesh, plan.Scale, isConvex: false) : [],
        };

        ChainResult Refuse(string problem) => new(problem, plan.Sequence, layout.UsedEntryCount);
    }

    /// <summary>Each kind gets the corners that its bumps need once, however often it is laid.</summary>
    private static string AddRows(VariantData?[] variants, Bumps bumps)
    {
        int rows = 0, added = 0;
        // OfType passes over the nulls that stand for variants that can't be laid.
        foreach (VariantData variant in variants.OfType<VariantData>())
        {
            int before = variant.Mesh.Vertices.Count;
            rows += NoisePass.AddRows(variant.Mesh, bumps.Spacing);
            added += variant.Mesh.Vertices.Count - before;
        }

        return rows == 0 ? " Noise: no rows added." : $" Noise: {rows} rows cut into the variants, +{added:N0} vertices.";
    }

    private static string Describe(ChainPlan plan, ChainLayout layout)
    {
        // SquashAll gives all pieces one scale, so one number is shown. With SquashLast the last
        // may differ: scales of 1, 1 and 0.4 read as 0.4–1.
        float least = layout.Placements.Min(static piece => piece.Scale), most = layout.Placements.Max(static piece => piece.Scale);
        string scale = Numbers.AreClose(least, most) ? $"{least:0.###}" : $"{least:0.###}–{most:0.###}";
        return $"{layout.Placements.Count} pieces along {plan.RunLength:0.##} units, {layout.UsedEntryCount} of {plan.Sequence.Count} entries used, "
            + $"length scale {scale}.";
    }
}
