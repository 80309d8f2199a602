namespace Korvalo.Game.Terrain;

public sealed partial class TerrainBlendSettings
{
    /// <summary>What decides where a picture lies. Content holds the numbers.</summary>
    public enum AutomaticPaintType
    {
        Altitude = 0,
        Slope = 1,
        Valleys = 2,
        Ridges = 3,
    }
}
