namespace Korvalo.Game.Terrain;

public partial class TerrainCreator
{
    public sealed partial class HoleParameters
    {
        /// <summary>
        /// Which triangles a hole takes away. Content holds the numbers, and the first two names stand for each other's rule.
        /// </summary>
        public enum TriangleDeletionMethod
        {
            /// <summary>Those with at least one corner in it.</summary>
            AllPointsMustBeInsideCollider = 0,

            /// <summary>Those that lie wholly in it.</summary>
            AtLeastOnePointIsInsideCollider = 1,

            /// <summary>Those that an edge of the box around it runs through.</summary>
            TriangleIsTouchingCollider = 2,
        }
    }
}
