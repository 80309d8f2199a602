namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainData
{
    /// <summary>What lies beside a track. Content holds the numbers.</summary>
    public enum TerrainMaterial
    {
        Null = 0,
        Desert = 1,
        Forest = 2,
        Rocks = 3,
    }
}
