using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery;

public static partial class LightController
{
    /// <summary>The light of a place. Others take from it only what its marks say.</summary>
    public sealed partial class LightData
    {
        public bool AffectColor;
        public Colour LightColor;
        public bool AffectIntensity;
        public float Intensity;

        /// <summary>How much of its light a shadow takes, 0 to 1.</summary>
        public float ShadowStrength = 0.75f;

        public bool AffectAngle;

        /// <summary>In degrees.</summary>
        public Vector3 LightAngle;
    }
}
