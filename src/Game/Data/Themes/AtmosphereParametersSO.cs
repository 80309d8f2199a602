/*
 * Turns a theme and a weather into the sky, default light and default fog of the current game
 * world. SetTheme looks up the theme's record, then its weather, and scales the theme's light and
 * fog by that weather's modifiers before handing them to LightController and FogController.
 * SetLight is a separate step that copies a finished light record onto a Sun.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Themes;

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
        // An unlisted theme is logged, and the sky, light and fog stay as they were.
        if (atmosphereData.Find(data => data.Theme == theme) is not { } data)
        {
            D.LogError("Theme not supported! Please set it here [CLICK]", this);
            return;
        }

        // Each theme needs at least one weather, because the fallback reads index 0 and throws on
        // an empty list.
        WeatherData air = data.Weathers.Find(data => data.Weather == weather) ?? data.Weathers[0];
        // A weather without a material leaves the present sky in place.
        if (air.Material is not null) GameWorld.Current.Picture.Atmosphere.Sky = air.Material;
        LightController.SetCurrentDefaultLight(new LightController.LightData
        {
            LightColor = data.Light.Color,
            Intensity = data.Light.Intensity * air.LightModifier,
            LightAngle = data.Light.LightRotation,
            AffectColor = true,
            AffectIntensity = true,
            AffectAngle = true,
            ShadowStrength = data.Light.ShadowStrength,
        });

        (float hue, float saturation, float value) = data.Fog.Color.ToHsv();
        // Weather scales only the brightness of the fog's colour; hue, saturation and alpha are
        // kept. One modifier scales both distances: 0.5 turns an end of 150 into 75.
        FogController.SetCurrentDefaultFog(new FogController.FogData
        {
            FogColor = Colour.FromHsv(hue, saturation, value * air.FogColorModifier, data.Fog.Color.A),
            AffectFogColor = true,
            AffectAmbient = true,
            SkyColor = data.Fog.SkyColor,
            EquatorColor = data.Fog.EquatorColor,
            GroundColor = data.Fog.GroundColor,
            StartDistance = data.Fog.StartDistance * air.FogDistanceModifier,
            EndDistance = data.Fog.EndDistance * air.FogDistanceModifier,
        });
    }
}
