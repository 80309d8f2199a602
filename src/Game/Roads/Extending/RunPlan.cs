using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>All that a run is built from, in numbers that can be built. Nobody else has its meshes.</summary>
internal sealed record RunPlan
{
    public required Mesh Source { get; init; }

    /// <summary>In the order in which they are extended.</summary>
    public required IReadOnlyList<AxisPlan> Axes { get; init; }

    public required MeshExtender.OutputSettings Output { get; init; }

    /// <summary>None for runs without bumps.</summary>
    public Bumps? Bumps { get; init; }

    /// <summary>None for straight runs.</summary>
    public BendPlan? Bend { get; init; }

    public MeshExtender.ColliderMode ColliderMode { get; init; }

    /// <summary>How many boxes may be solid; none for as many as there are parts.</summary>
    public int? MostBoxes { get; init; }

    /// <summary>What is extended to be solid; none for what is seen.</summary>
    public Mesh? SolidSource { get; init; }

    /// <summary>The size of the object that carries the run.</summary>
    public Vector3 Scale { get; init; } = Vector3.One;
}
