/*
 * Checks what themes turn into on screen. One test sets a theme and a weather and reads the result
 * from the sun and from the world's Atmosphere, which keeps its last values until another theme is
 * applied; the AtmosphereManager links the parameters with the sun, so it is added first. The
 * other asks a LevelThemeSO for colours and platforms. The game's error list shows what was asked
 * for in vain.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Levels.Air;
using static Korvalo.Game.Levels.LevelPlatformSelector.StarPlatformType;

namespace Korvalo.Game.Tests.Data;

public sealed class ThemeTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AThemeSetsSkyLightAndFogAsTheWeatherLeavesThem()
    {
        var snowSky = new Material { Name = "snow" };
        var snowfall = new AtmosphereParametersSO.WeatherData
        {
            Weather = Weather.Snow,
            Material = snowSky,
            LightModifier = 0.5f,
            FogColorModifier = 2f,
            FogDistanceModifier = 0.5f,
        };
        var atmosphere = new AtmosphereParametersSO
        {
            atmosphereData =
            [
                new()
                {
                    Theme = Theme.Tundra,
                    Light = new() { Intensity = 2f, LightRotation = new Vector3(90f, 0f, 0f) },
                    Fog = new() { Color = new Colour(0.8f, 0.4f, 0.4f, 0.5f), StartDistance = 10f, GroundColor = Colour.Black },
                    Weathers = [snowfall],
                },
            ],
        };
        Sun sun = _game.Add(new Sun());
        AtmosphereManager manager = _game.Add(new AtmosphereManager { gameLight = sun, atmosphereParameters = atmosphere });
        Atmosphere air = _game.World.Picture.Atmosphere;

        // There is no dense fog here, so the theme's own weather serves.
        atmosphere.SetTheme(Theme.Tundra, Weather.DenseFog);
        Assert.Same(snowSky, air.Sky);
        // The light's intensity of 2 times the weather's modifier of 0.5 gives 1.
        Assert.Equal((1f, 0.75f), (sun.Intensity, sun.ShadowStrength));
        // A pitch of 90 degrees points the light straight down. Rounding in the rotation rules out
        // an exact comparison.
        Assert.True(Vector3.Distance(sun.Transform.Forward, -Vector3.UnitY) < 0.001f);
        Assert.Equal((11f, 151f, Colour.Black), (air.FogStart, air.FogEnd, air.GroundLight));
        // The modifier doubles red, green and blue, even beyond 1, and leaves alpha alone: 0.8
        // becomes 1.6 and 0.4 becomes 0.8.
        Assert.True(Vector4.Distance(air.FogColour.ToVector(), new Vector4(1.6f, 0.8f, 0.8f, 0.5f)) < 0.001f);

        // The data has no Village, so the call logs an error and the sky stays as it was.
        atmosphere.SetTheme(Theme.Village, Weather.Clear);
        Assert.Same(snowSky, air.Sky);
        Assert.Contains("Theme not supported!", Assert.Single(_game.Errors), StringComparison.Ordinal);

        // A level's own sky stays in all weathers that let it be seen.
        LevelSky level = _game.Add(new LevelSky { Sky = new Material { Name = "level" } });
        manager.SetTheme(Theme.Tundra, Weather.Snow);
        Assert.Same(level.Sky, air.Sky);
        // Dense fog borrows the snow's data here, yet hides the level's sky, which snow doesn't.
        // So it is the weather asked for that decides.
        manager.SetTheme(Theme.Tundra, Weather.DenseFog);
        Assert.Same(snowSky, air.Sky);
    }

    [Fact]
    public void MenusAndLevelsAskForColoursAndPlatforms()
    {
        var platform = new Template("platform", static () => new SceneObject());
        var brown = new Colour(0.5f, 0.25f, 0f, 0.3f);
        var themes = new LevelThemeSO
        {
            ThemeInfos = [new(), new() { Theme = Theme.Canyon, ThemeColorBackGround = brown }],
            LevelPlatformPrefabs = new() { LevelGoalPlatformTypesSmall = [platform] },
        };

        // Only the alpha of the colour passed in counts: half transparent black comes back as half
        // transparent white.
        Assert.Equal(Colour.White.WithAlpha(0.5f), themes.GetFrameColorForTheme(Theme.Canyon, new Colour(0f, 0f, 0f, 0.5f)));
        Assert.Equal(Colour.Black, themes.GetThemeBGColorWithModifiedHSVValue(Theme.Canyon, 0f));
        // Brown's brightness is its largest channel, the red of 0.5, so a factor of 2 brings red
        // to 1.
        Assert.Equal(1f, themes.GetThemeBGColorWithModifiedHSVValue(Theme.Canyon, 2f).R, 0.001f);
        Assert.Same(platform, themes.GetGoalPlatformForTheme(Theme.Canyon, Small));
        // The second call runs only if the first gives null, so the line passes only when both
        // find nothing.
        Assert.Null(themes.GetGoalPlatformForTheme(Theme.Canyon, None) ?? themes.GetStartPlatformForTheme(Theme.Canyon, Small));

        Assert.Same(themes.ThemeInfos[1], themes.GetCorrectThemeInfo(Theme.Menu));
        // Single also proves that the calls above, even those that found no platform, logged
        // nothing.
        Assert.Contains("cannot return theme: Menu there are total of 2 themes", Assert.Single(_game.Errors), StringComparison.Ordinal);
    }
}
