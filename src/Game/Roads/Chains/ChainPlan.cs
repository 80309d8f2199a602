using System.Numerics;
using Korvalo.Game.Roads.Extending;

namespace Korvalo.Game.Roads.Chains;

/// <summary>All that a chain is built from, in numbers that can be built. Nobody else has its meshes.</summary>
internal sealed record ChainPlan
{
    public required string Name { get; init; }

    public required SplinePath Path { get; init; }

    public required float RunLength { get; init; }

    /// <summary>None for kinds that can't be laid.</summary>
    public required VariantData?[] Variants { get; init; }

    /// <summary>Grows by the pieces that are picked.</summary>
    public required List<SplineMeshChain.Piece> Sequence { get; init; }

    public required PiecePicker Picker { get; init; }

    /// <summary>Along which the pieces were modelled.</summary>
    public int AxisIndex { get; init; }

    public float Offset { get; init; }

    public float Overlap { get; init; }

    public SplineMeshChain.FitMode Fit { get; init; }

    /// <summary>None for chains without bumps.</summary>
    public Bumps? Bumps { get; init; }

    public bool IsSolid { get; init; }

    /// <summary>The size of the object that carries the chain.</summary>
    public Vector3 Scale { get; init; } = Vector3.One;
}
