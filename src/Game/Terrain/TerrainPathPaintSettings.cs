using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain;

/// <summary>Paints a band along the route or a spline.</summary>
public sealed class TerrainPathPaintSettings
{
    public bool Enabled;
    public TerrainPathPaintSource Source = TerrainPathPaintSource.LevelPath;

    /// <summary>For <see cref="TerrainPathPaintSource.Spline"/>.</summary>
    public SplineContainer? SplineRef;

    public TerrainTextureChannel Channel = TerrainTextureChannel.Ch1;

    /// <summary>In metres from the middle to either side.</summary>
    public float Width = 5f;

    /// <summary>How thick the paint is, from the middle at 0 to the side at 1.</summary>
    public Curve? Falloff = Curve.EaseInOut(0f, 1f, 1f, 0f);
}
