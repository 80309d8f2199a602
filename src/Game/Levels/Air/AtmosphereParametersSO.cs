using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Air;

/// <summary>The sky, the light and the air of each theme in each weather.</summary>
public sealed class AtmosphereParametersSO : DataAsset
{
    public List<AtmoshphereData> atmosphereData = [];

    /// <summary>Gives a light the values of a record.</summary>
    public static void SetLight(LightController.LightData data, Sun light)
    {
        light.Intensity = data.Intensity;
        light.ShadowStrength = data.ShadowStrength;
        light.Colour = data.LightColor;
        light.Transform.LocalRotation = Rotations.FromEuler(data.LightAngle);
    }

    /// <summary>Gives the game's world the looks of a theme. Where that has no such weather, its first one serves.</summary>
    public void SetTheme(Theme theme, Weather weather)
    {
        if (atmosphereData.Find(data => data.Theme == theme) is not { } data)
        {
            D.LogError("Theme not supported! Please set it here [CLICK]", this);
            return;
        }

        WeatherData air = data.Weathers.Find(data => data.Weather == weather) ?? data.Weathers[0];
        if (air.Material is not null) GameWorld.Current.Picture.Atmosphere.Sky = air.Material;
        LightController.SetCurrentDefaultLight(new LightController.LightData(
            lightColor: data.Light.Color,
            intensity: data.Light.Intensity * air.LightModifier,
            lightAngle: data.Light.LightRotation,
            affectColor: true,
            affectIntensity: true,
            affectAngle: true,
            shadowStrength: data.Light.ShadowStrength));

        (float hue, float saturation, float value) = data.Fog.Color.ToHsv();
        FogController.SetCurrentDefaultFog(new FogController.FogData(
            fogColor: Colour.FromHsv(hue, saturation, value * air.FogColorModifier, data.Fog.Color.A),
            affectAmbient: true,
            skyColor: data.Fog.SkyColor,
            equatorColor: data.Fog.EquatorColor,
            groundColor: data.Fog.GroundColor,
            lerpTime: 0f,
            startDistance: data.Fog.StartDistance * air.FogDistanceModifier,
            endDistance: data.Fog.EndDistance * air.FogDistanceModifier,
            affectFogColor: true));
    }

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

    /// <summary>The sun, or the moon.</summary>
    public sealed class Light
    {
        public Colour Color = Colour.White;
        public float Intensity = 1f;

        /// <summary>How much of its light a shadow takes, 0 to 1.</summary>
        public float ShadowStrength = 0.75f;

        /// <summary>In degrees about x, y and z. Without any it shines along the track.</summary>
        public Vector3 LightRotation = new(110f, 90f, 0f);
    }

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
