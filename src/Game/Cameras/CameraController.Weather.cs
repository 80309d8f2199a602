/*
 * Keeps one particle effect per weather prefab and plays at most one at a time. The list is filled
 * once, at the start or at the first weather change that finds the game data. A change of weather
 * stores its data and switches the effects; each frame then passes the bike's velocity to the
 * effect at the stored weather's number.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Air;

namespace Korvalo.Game.Cameras;

/// <content>Carries the weather along.</content>
public sealed partial class CameraController
{
    /// <summary>Each at the place of its weather's number.</summary>
    private readonly List<WeatherParticle?> weatherParticles = [];

    private WeatherController.WeatherData? currentWeather;

    private void CreateWeatherParticles()
    {
        if (weatherParticles.Count > 0 || GameData.Instance is not { } data) return;
        foreach (Template? template in data.GetWeatherParticlePrefabs())
        {
            WeatherParticle? weather = template?.Instantiate(Object).Get<WeatherParticle>();
            weather?.StopParticles();
            // Null is added as well: skipping a missing prefab would shift all later effects away
            // from their weather's number.
            weatherParticles.Add(weather);
        }
    }

    /// <summary>Who does without shadows does without snow and rain, too. Dense fog makes a level harder, and stays.</summary>
    private void OnWeatherChanged(WeatherController.WeatherData weather)
    {
        currentWeather = weather;
        CreateWeatherParticles();
        Weather shown = weather.Weather == Weather.DenseFog || PlayerPrefsHelper.UseShadows ? weather.Weather : Weather.Clear;
        bool isRiding = LevelController.Instance is { IsGameRunning: true };
        for (int i = 0; i < weatherParticles.Count; i++)
        {
            if (i != (int)shown)
            {
                // With no game running, or no level at all, the stop also asks for clearing.
                weatherParticles[i]?.StopParticles(clears: !isRiding);
                continue;
            }

            weatherParticles[i]?.SetIsPrewarm(weather.Prewarm);
            weatherParticles[i]?.PlayParticles(weather.Intensity);
        }
    }

    private void UpdateWeather()
    {
        // The list may be empty or too short: with four entries, weather number 4 is passed over.
        if (currentWeather is not { Weather: not Weather.Clear } weather || (int)weather.Weather >= weatherParticles.Count) return;
        weatherParticles[(int)weather.Weather].OrNull()?.UpdateSpeed(Velocity, Camera);
    }
}
