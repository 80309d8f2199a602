using Korvalo.Engine.Maths;

namespace Korvalo.Game.Challenges;

public sealed partial class DenseFogChallenge
{
    /// <summary>The fog that lies over the whole level, as a fog zone has it.</summary>
    public sealed class FogZoneParameters
    {
        public bool affectFogColor;
        public Colour fogColor;

        /// <summary>In metres, where the bike is 5 to 8 m away.</summary>
        public float startDistance;

        public float endDistance = 15f;
        public float transitionTimeInSeconds;
        public bool affectAmbientLight;
        public Colour skyColor;
        public Colour equatorColor;
        public Colour groundColor;
    }
}
