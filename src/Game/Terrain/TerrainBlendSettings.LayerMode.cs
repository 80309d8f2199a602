/*
 * Tells Evaluate whether to break a layer's weight into spots.
 */
namespace Korvalo.Game.Terrain;

public sealed partial class TerrainBlendSettings
{
    public enum LayerMode
    {
        Full = 0,

        /// <summary>In spots.</summary>
        Scatter = 1,
    }
}
