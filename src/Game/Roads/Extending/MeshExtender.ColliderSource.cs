namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>Whose shape is solid.</summary>
    public enum ColliderSource
    {
        /// <summary>The one that is seen.</summary>
        RenderMesh = 0,

        /// <summary>That of a simpler mesh, extended in the same way.</summary>
        SourceCollisionMesh = 1,
    }
}
