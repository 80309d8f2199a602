using System.Numerics;

namespace Korvalo.Game.Terrain.Rivers;

/// <summary>A river that has been carved into land, measured at many places from its source to its mouth.</summary>
/// <param name="SamplePts">In the world.</param>
/// <param name="SampleRights">Level, and of length 1: the right side of who looks down the river.</param>
/// <param name="SampleHalfWidths">Metres from the middle to the edge of the bed.</param>
/// <param name="SampleSurfaceHeights">The water, in the land's own space.</param>
/// <param name="SampleCarveHeights">The bed, in the land's own space.</param>
public sealed record RiverBuildCache(TerrainRiverSettings Settings, Vector3[] SamplePts, Vector3[] SampleRights, float[] SampleHalfWidths,
    float[] SampleSurfaceHeights, float[] SampleCarveHeights)
{
    /// <summary>Metres from the edge of the bed to wild land.</summary>
    public float BankBlend => Settings.BankBlendWidth;

    /// <summary>In metres: how large the land's cells are. So far from its bed the ground can still lie below the water.</summary>
    public float Cell { get; init; }

    /// <summary>In metres: how far the water reaches into the banks.</summary>
    public float Overlap => MathF.Min(MathF.Max(Settings.MeshEdgeOverlap, Cell), BankBlend);
}
