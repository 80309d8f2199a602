using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads;

/// <summary>All that a road is built from, in numbers that can be built.</summary>
public sealed record RoadPlan
{
    /// <summary>Pairs of points in the level's own space, left and right.</summary>
    public required IReadOnlyList<Vector3> Edges { get; init; }

    /// <summary>In metres. The pictures on the banks are as large as those on the road.</summary>
    public required float Width { get; init; }

    /// <summary>Both are null for a road without banks.</summary>
    public RoadBuilder.BankParameters? LeftBank { get; init; }

    public RoadBuilder.BankParameters? RightBank { get; init; }

    /// <summary>The banks are drawn apart, each with a material of its own.</summary>
    public bool KeepsBanksApart { get; init; }

    /// <summary>Its shadow on the ground right below it would be a dark line along its edge.</summary>
    public bool LiesOnGround { get; init; }

    public Material? RoadMaterial { get; init; }

    public Material? BankMaterial { get; init; }

    /// <summary>In metres: the size of the squares that it is cut into. Infinite for a whole road.</summary>
    public float SplitMeshSize { get; init; } = float.PositiveInfinity;
}
