using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;

namespace Korvalo.Game.Levels.Air;

public sealed partial class AtmosphereParametersSO
{
    /// <summary>What a weather makes of a theme.</summary>
    public sealed class WeatherData
    {
        /// <summary>For designers.</summary>
        public string Name = "";

        public Weather Weather;

        /// <summary>The sky.</summary>
        public Material? Material;

        /// <summary>Factor of the sun's strength.</summary>
        public float LightModifier = 1f;

        /// <summary>Factor of the fog's brightness.</summary>
        public float FogColorModifier = 1f;

        /// <summary>Factor of how far one can see.</summary>
        public float FogDistanceModifier = 1f;
    }
}
