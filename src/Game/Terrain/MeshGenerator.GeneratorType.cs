namespace Korvalo.Game.Terrain;

public sealed partial class MeshGenerator
{
    /// <summary>What it builds. Content holds the numbers.</summary>
    public enum GeneratorType
    {
        /// <summary>A flat surface, or a block below it.</summary>
        Box = 0,

        /// <summary>A disc, or a block below it.</summary>
        Cylinder = 3,

        Tunnel = 4,

        /// <summary>A cross-section drawn along a path.</summary>
        Profile = 5,

        Web = 6,
        Terrain = 7,
    }
}
