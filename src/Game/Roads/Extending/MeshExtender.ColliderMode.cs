namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>What of a run is solid.</summary>
    public enum ColliderMode
    {
        None = 0,

        /// <summary>One box around all of it.</summary>
        Box = 1,

        /// <summary>Its tightest shape without hollows.</summary>
        ConvexHull = 2,

        /// <summary>Its triangles, to ride on.</summary>
        Exact = 3,

        /// <summary>A few boxes.</summary>
        BoxCluster = 4,
    }
}
