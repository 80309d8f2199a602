using Korvalo.Game.Data;

namespace Korvalo.Game.Levels.Air;

public sealed partial class AtmosphereParametersSO
{
    public sealed class AtmoshphereData
    {
        /// <summary>For designers.</summary>
        public string ThemeName = "";

        public Theme Theme;
        public Fog Fog = new();
        public Light Light = new();

        /// <summary>The first is the one that the theme is known by.</summary>
        public List<WeatherData> Weathers = [];
    }
}
