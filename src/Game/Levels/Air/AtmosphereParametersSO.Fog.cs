using Korvalo.Engine.Maths;

namespace Korvalo.Game.Levels.Air;

public sealed partial class AtmosphereParametersSO
{
    /// <summary>The air, and the light that comes from all around.</summary>
    public sealed class Fog
    {
        public Colour Color = Colour.White;

        /// <summary>In metres, where the bike is 5 to 8 m away: no fog before.</summary>
        public float StartDistance;

        /// <summary>In metres: hardly anything is seen beyond.</summary>
        public float EndDistance = 150f;

        public Colour SkyColor = Colour.White;
        public Colour EquatorColor = Colour.White;
        public Colour GroundColor = Colour.White;
    }
}
