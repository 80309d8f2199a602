namespace Korvalo.Game.Roads.Chains;

public sealed partial class SplineMeshChain
{
    /// <summary>What of a chain is solid.</summary>
    public enum ColliderMode
    {
        None = 0,

        /// <summary>Its triangles, to ride on.</summary>
        Mesh = 1,
    }
}
