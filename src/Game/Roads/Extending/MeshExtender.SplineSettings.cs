using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>How the run is bent onto a spline.</summary>
    public sealed class SplineSettings
    {
        public bool enabled;

        /// <summary>Where the spline is; none for its own object.</summary>
        public SplineContainer? container;

        /// <summary>From and to in percent of the level's route, which is followed in place of a spline; that holds where both are equal.</summary>
        public Vector2 levelPathRange;

        /// <summary>The axis of the run that becomes the way ahead. The spline sets its length.</summary>
        public Axis axis = Axis.X;

        /// <summary>In metres: how far the run lies beside the spline.</summary>
        public float offset;

        /// <summary>Keeps cross-sections upright on slopes.</summary>
        public bool yRotationOnly;

        /// <summary>How finely turns are followed, up to 16; 0 for rows at sharp corners only.</summary>
        public int subdivision = 4;
    }
}
