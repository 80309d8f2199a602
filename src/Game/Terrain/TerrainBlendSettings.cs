namespace Korvalo.Game.Terrain;

/// <summary>How terrain is painted by its shape.</summary>
public sealed partial class TerrainBlendSettings
{
    /// <summary>Each lies over those behind it.</summary>
    public List<Layer> Layers = [];
}
