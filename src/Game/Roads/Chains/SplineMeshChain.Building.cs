/*
 * Turns the component's settings into a ChainPlan, which Rebuild hands to ChainBuild.Run in a
 * queued step. Prepare finds the spline, reads the variants and passes the numbers through
 * SafeNumbers; without a usable spline or variant it returns null and a text for Fail. Meshes and
 * the sequence list are copied here, so that a build works on its own and leaves the component's
 * alone.
 */
using Korvalo.Engine.Rendering;
using Korvalo.Game.Roads.Extending;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Chains;

/// <summary>Gathers all that a chain is built from.</summary>
public sealed partial class SplineMeshChain
{
    /// <summary>In metres.</summary>
    private const float LargestSize = 20000f;

    private const float LargestWeight = 1e6f;

    /// <summary>Whether it may be picked at random.</summary>
    private static bool IsPickable(Variant variant) => variant is { excluded: false, mesh: { IsDestroyed: false, Vertices.Count: > 0 } };

    /// <returns>None where there is nothing to build.</returns>
    private ChainPlan? Prepare(out string problem)
    {
        // ReadVariants copies meshes, so it is asked last, once the spline has passed.
        problem = "";
        if (SplinePath.FindSpline(this, splineContainer, levelPathRange) is not { } spline)
            problem = "There is no spline. Assign one, or add one to this object.";
        else if (!SplinePath.IsUsable(spline))
            problem = "The spline needs at least two knots and some length.";
        else if (ReadVariants() is not { } read)
            problem = "No variants — add at least one mesh to Variants.";
        else
        {
            var values = new SafeNumbers(this);
            var path = new SplinePath(spline, yRotationOnly);
            // The sequence is copied as a list, so picks that ChainLayout adds don't reach the
            // stored one until Bake takes them over. The Piece objects themselves are shared.
            var plan = new ChainPlan
            {
                Name = Object.Name + "_SplineMeshChain",
                Path = path,
                RunLength = useSplineLength ? path.Length : values.Keep(nameof(length), length, 0f, LargestSize),
                Variants = read,
                Sequence = [.. sequence],
                Picker = CreatePicker(values),
                AxisIndex = (int)pieceAxis,
                Offset = values.Keep(nameof(offset), offset, -LargestSize, LargestSize),
                Overlap = values.Keep(nameof(overlap), overlap, 0f, LargestSize),
                Fit = fit,
                Bumps = noise.ToBumps(values),
                IsSolid = colliderMode == ColliderMode.Mesh,
                Scale = Transform.Scale,
            };
            values.Report();
            return plan;
        }

        return null;
    }

    private PiecePicker CreatePicker(SafeNumbers values)
    {
        // Weights keep the order of variants, as RollPiece returns an index into both. Weights of
        // 3, 5 (excluded) and 0 become 3, 0 and 1.
        float[] weights = [.. variants.Select(variant => IsPickable(variant) ? values.Keep("weight", variant.Weight, 0f, LargestWeight) : 0f)];
        return new PiecePicker(seed, weights, avoidRepeats, values.Keep(nameof(mirrorChance), mirrorChance, 0f, 1f));
    }

    /// <summary>One for each kind, or none for those that can't be laid; none at all if no kind can.</summary>
    private VariantData?[]? ReadVariants()
    {
        // Nulls hold their places, so that Piece.variant still points at the right kind. An empty
        // list gives null as well.
        VariantData?[] read = [.. variants.Select(Read)];
        return Array.Exists(read, static variant => variant is not null) ? read : null;
    }

    private VariantData? Read(Variant variant)
    {
        if (variant.mesh is not { IsDestroyed: false, Vertices.Count: > 0 } mesh) return null;
        var data = new VariantData(mesh.CopyTriangles(), (int)pieceAxis, ResolveMaterials(variant, mesh.SubMeshes.Count));
        // FitTo divides by this length, and a piece without any would bring the layout no nearer
        // to the end of the run.
        return data.Length > VariantData.MIN_LENGTH ? data : null;
    }

    /// <summary>The last one serves for all further lists of triangles.</summary>
    private Material?[] ResolveMaterials(Variant variant, int count)
    {
        List<Material?> source = variant.overrideMaterials.Count > 0 ? variant.overrideMaterials : materials;
        // Two materials for four lists give the first, then the second three times. With no
        // materials each entry is null, and Show puts a new Material there.
        return [.. Enumerable.Range(0, count).Select(i => source.Count > 0 ? source[Math.Min(i, source.Count - 1)] : null)];
    }
}
