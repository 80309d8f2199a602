using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Strips;

public sealed partial class SplineRoad
{
    public sealed class RoadParameters
    {
        /// <summary>Takes the material below, or none, and not that of the road's style.</summary>
        public bool OverrideMaterial;

        public Material? Material;

        /// <summary>In metres.</summary>
        public float Width = 6f;
    }
}
