namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>What counts as ground.</summary>
    public enum DetectionMode
    {
        /// <summary>What is solid.</summary>
        Colliders = 0,

        /// <summary>What is seen.</summary>
        Meshes = 1,
    }
}
