using System.Numerics;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>All that a tunnel is built from. It must be sound: nothing here is checked again.</summary>
/// <param name="Surface">Its length as z, with stations, and how it looks.</param>
/// <param name="Size">Metres across its outside, along x and z.</param>
public sealed record TunnelPlan(SurfaceShape Surface, Vector2 Size)
{
    /// <summary>In metres.</summary>
    public float Wall { get; init; } = 1f;

    public bool IsBoxOutside { get; init; }

    public bool HasInnerWall { get; init; } = true;

    public bool HasOuterWall { get; init; } = true;
}
