namespace Korvalo.Game.Terrain;

/// <summary>The four pictures that one piece of land can show. Content holds the numbers.</summary>
public enum TerrainTextureChannel
{
    Ch1 = 0,
    Ch2 = 1,
    Ch3 = 2,
    Ch4 = 3,
}
