using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Chains;

public sealed partial class SplineMeshChain
{
    /// <summary>A kind of piece.</summary>
    public sealed class Variant
    {
        public Mesh? mesh;

        /// <summary>One for each of its lists of triangles; none for those of the chain.</summary>
        public List<Material?> overrideMaterials = [];

        /// <summary>How often it is picked, beside the others. 0 counts as 1.</summary>
        public float weight = 1f;

        /// <summary>Stands only where the sequence names it.</summary>
        public bool excluded;

        public float Weight => weight > 0f ? weight : 1f;
    }
}
