using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain;

/// <summary>Makes land level across the level's route.</summary>
public sealed class TerrainPlayerPathSnapSettings
{
    public bool Enabled;

    /// <summary>In metres: how far from the route the land still follows it.</summary>
    public float SmoothWidth = 15f;

    /// <summary>How strongly it does, from the route at 0 to that distance at 1.</summary>
    public Curve? Falloff = Curve.EaseInOut(0f, 1f, 1f, 0f);
}
