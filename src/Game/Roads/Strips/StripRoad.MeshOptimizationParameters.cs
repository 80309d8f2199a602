namespace Korvalo.Game.Roads.Strips;

public abstract partial class StripRoad
{
    /// <summary>How finely a road is built.</summary>
    public sealed class MeshOptimizationParameters
    {
        /// <summary>Metres along the path from one pair of points to the next.</summary>
        public float TriangleSize = 10f;

        /// <summary>In metres: a new piece begins after each such distance. 0 for one piece.</summary>
        public float SplitMeshSize = 200f;
    }
}
