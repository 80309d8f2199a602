using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>What of the run is solid.</summary>
    public sealed class ColliderSettings
    {
        public ColliderMode mode = ColliderMode.None;
        public BoxClusterDetail boxDetail = BoxClusterDetail.Simple;

        /// <summary>For a few boxes.</summary>
        public int maxBoxes = 2;

        public ColliderSource source = ColliderSource.RenderMesh;

        /// <summary>A simpler mesh that is extended in the same way, to be solid in place of the one that is seen.</summary>
        public Mesh? collisionMesh;
    }
}
