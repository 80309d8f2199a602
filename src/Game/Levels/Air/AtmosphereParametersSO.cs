using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Air;

/// <summary>The sky, the light and the air of each theme in each weather.</summary>
public sealed partial class AtmosphereParametersSO : DataAsset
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
}
