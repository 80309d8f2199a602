namespace Korvalo.Game.Scenery.Scatter;

public sealed partial class PrefabScatter
{
    /// <summary>How things are strewn. Content holds the numbers.</summary>
    public enum ScatterAlgorithm
    {
        /// <summary>Anywhere, but not too close to each other.</summary>
        Poisson = 0,

        /// <summary>In a row, evenly.</summary>
        EvenSplitZAxis = 1,

        PoissonThreeD = 2,

        /// <summary>In groves.</summary>
        PerlinNoise = 3,
    }
}
