using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Terrain.Rivers;

namespace Korvalo.Game.Terrain.Land;

/// <summary>All that a piece of land is built from. Its numbers must be sound, and nobody may change its lists meanwhile.</summary>
public sealed record LandPlan
{
    public required HeightPlan Heights { get; init; }

    /// <summary>Heights that were worked out from the same plan before; none to work them out.</summary>
    public float[]? KnownHeights { get; init; }

    /// <summary>For each corner, metres that a designer raised it by; none for wild land.</summary>
    public float[]? Offsets { get; init; }

    /// <summary>For each of the four pictures, how much of it a designer painted at each corner.</summary>
    public float[]?[] Paints { get; init; } = new float[]?[LandPaint.SlotCount];

    /// <summary>What the land lies along, in its own space; none for straight ahead.</summary>
    public Spline? Path { get; init; }

    public SurfaceTiles Tiles { get; init; } = new();

    public Matrix4x4 ToWorld { get; init; } = Matrix4x4.Identity;

    public Matrix4x4 ToLocal { get; init; } = Matrix4x4.Identity;

    /// <summary>In the world.</summary>
    public IReadOnlyList<GroundLine> Roads { get; init; } = [];

    /// <summary>Where it is solid; none for everywhere.</summary>
    public LandReach? Reach { get; init; }

    /// <summary>The level's route, where the land is to be level across it; in the world.</summary>
    public GroundLine? Route { get; init; }

    public IReadOnlyList<RiverPlan> Rivers { get; init; } = [];

    /// <summary>In metres: how wide the flattened border is; none for wild edges.</summary>
    public float? EdgeDistance { get; init; }

    public Curve? EdgeCurve { get; init; }

    public IReadOnlyList<TerrainBlendSettings.Layer> Layers { get; init; } = [];

    /// <summary>Bands of paint, seen from above in the land's own space.</summary>
    public IReadOnlyList<(int Slot, GroundLine Line)> Bands { get; init; } = [];

    /// <summary>For land in a level's own colours; none for pictures.</summary>
    public LandFacets? Facets { get; init; }

    /// <summary>What players see of it; none for all.</summary>
    public LandSight? Sight { get; init; }

    /// <summary>How it is cut into pieces; none for one whole.</summary>
    public ChunkPlan? Chunks { get; init; }

    /// <summary>In metres: about how long a stretch of a river is that is drawn by itself.</summary>
    public float RiverChunkLength => Chunks?.Size ?? MathF.Max(Grid.CellWidth, 50f);

    public LandGrid Grid => Heights.Grid;
}
