using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery;

public static partial class FogController
{
    /// <summary>The air of a place. Others take from it only what its marks say.</summary>
    public sealed partial class FogData
    {
        public bool AffectFogColor;
        public Colour FogColor;

        /// <summary>The light from all around follows, too.</summary>
        public bool AffectAmbient;

        public Colour SkyColor;
        public Colour EquatorColor;
        public Colour GroundColor;

        /// <summary>In metres from the eye.</summary>
        public float StartDistance;

        public float EndDistance;
    }
}
