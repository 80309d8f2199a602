/*
 * Subscribes to the level controller's OnLevelLoaded at start and lets go of it on destruction.
 * Each load passes the theme and weather of the level's metadata through SetTheme to
 * atmosphereParameters, which other code can also reach directly.
 */
using Korvalo.Game.Data;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery;

/// <summary>Gives each level the sky, the light and the air of its theme and weather.</summary>
public partial class AtmosphereManager : Singleton<AtmosphereManager>
{
    public AtmosphereParametersSO atmosphereParameters = new();

    public void SetTheme(Theme theme, Weather weather) => atmosphereParameters.SetTheme(theme, weather);

    protected override void OnStart() => LevelController.Instance?.OnLevelLoaded += OnLevelLoaded;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        LevelController.Instance?.OnLevelLoaded -= OnLevelLoaded;
    }

    private void OnLevelLoaded()
    {
        // A level without LevelMetaData changes nothing: the parameters keep the theme and weather
        // set before.
        if (World.Scenes.Get<LevelMetaData>() is { } level) SetTheme(level.Theme, level.Weather);
    }
}
