namespace Korvalo.Game.Terrain;

public sealed partial class MeshGenerator
{
    /// <summary>Which part of a surface lies at its object's place. Content holds the numbers.</summary>
    public enum BoxPivot
    {
        CornerLowerLeft = 0,

        /// <summary>The middle of its near edge.</summary>
        BottomCenter = 1,

        /// <summary>The middle of its room.</summary>
        Center = 2,

        CornerLowerRight = 3,
    }
}
