using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lights;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Air;

/// <summary>Gives each level the sky, the light and the air of its theme and weather.</summary>
public sealed class AtmosphereManager : Singleton<AtmosphereManager>
{
    public AtmosphereParametersSO atmosphereParameters = new();

    /// <summary>Shines in all levels that have no sun of their own.</summary>
    public Sun? gameLight;

    public static void SetLight(LightController.LightData data, Sun light) => AtmosphereParametersSO.SetLight(data, light);

    /// <summary>Shows a theme's air, below the loaded level's own sky if it has one. Dense fog hides that.</summary>
    public void SetTheme(Theme theme, Weather weather)
    {
        atmosphereParameters.SetTheme(theme, weather);
        if (weather != Weather.DenseFog && theme != Theme.Menu && World.Scenes.Get<LevelSky>()?.Sky is { } sky) World.Picture.Atmosphere.Sky = sky;
        SkyController.SetDefault(World.Picture.Atmosphere.Sky);
    }

    public void SetLight(LightController.LightData lightData)
    {
        if (gameLight.IsAlive()) SetLight(lightData, gameLight);
    }

    protected override void OnStart()
    {
        if (LevelController.Instance is not { } run) return;
        run.OnLevelLoaded += OnLevelLoaded;
        if (run.DEBUG_TESTAUSTILA) OnLevelLoaded();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        LevelController.Instance?.OnLevelLoaded -= OnLevelLoaded;
    }

    private void OnLevelLoaded()
    {
        if (LevelController.Instance?.MetaData is not { } level) return;
        SetTheme(level.Theme, level.Weather);
        VertexLightRegistry.LevelLoaded();
    }
}
