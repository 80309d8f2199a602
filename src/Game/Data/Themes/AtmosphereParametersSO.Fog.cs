using Korvalo.Engine.Maths;

namespace Korvalo.Game.Data.Themes;

public sealed partial class AtmosphereParametersSO
{
    /// <summary>The air, and the light that comes from all around.</summary>
    public sealed class Fog
    {
        public Colour Color = Colour.White;

        /// <summary>In metres from the eye.</summary>
        public float StartDistance;

        /// <summary>In metres from the eye: everything farther away is hidden.</summary>
        public float EndDistance = 150f;

        public Colour SkyColor = Colour.White;
        public Colour EquatorColor = Colour.White;
        public Colour GroundColor = Colour.White;
    }
}
