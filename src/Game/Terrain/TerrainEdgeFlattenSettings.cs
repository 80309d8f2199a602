using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain;

/// <summary>Brings land down to 0 towards its edges.</summary>
public sealed class TerrainEdgeFlattenSettings
{
    public bool Enabled;

    /// <summary>In metres from the edge.</summary>
    public float Distance = 10f;

    /// <summary>How much of the height is left, from the edge at 0 to that distance at 1.</summary>
    public Curve? Curve = Engine.Maths.Curve.EaseInOut();
}
