using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>All that a profile is built from. It must be sound: nothing here is checked again.</summary>
/// <param name="Surface">Its length along z, with stations, and how it looks.</param>
/// <param name="Near">The line at its start.</param>
/// <param name="Far">What that turns into towards its end, with as many points; none where it stays as it is.</param>
public sealed record ProfilePlan(SurfaceShape Surface, ProfileSection Near, ProfileSection? Far = null)
{
    /// <summary>In metres; 0 for a thin profile. Closed ones have none.</summary>
    public float Thickness { get; init; }

    /// <summary>A solid one has its front and rear joined along its way.</summary>
    public bool HasSideWalls { get; init; } = true;

    public bool HasStartCap { get; init; } = true;

    public bool HasEndCap { get; init; } = true;
}
