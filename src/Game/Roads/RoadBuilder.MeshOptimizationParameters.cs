namespace Korvalo.Game.Roads;

public sealed partial class RoadBuilder
{
    /// <summary>How finely a road is built.</summary>
    public sealed class MeshOptimizationParameters
    {
        /// <summary>Metres along the path from one pair of points to the next.</summary>
        public float TriangleSize = 5f;

        /// <summary>In metres: a road is cut into squares of this size, so that only those in sight are drawn.</summary>
        public float SplitMeshSize = 200f;
    }
}
