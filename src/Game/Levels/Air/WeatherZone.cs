using Korvalo.Game.Data;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Levels.Air;

/// <summary>Another weather for as long as the bike is in its trigger colliders.</summary>
public sealed class WeatherZone : BikeZone
{
    private const float Strongest = 100f;

    public Weather weather;

    /// <summary>How quickly it falls or drifts; 1 is normal.</summary>
    public float intensity = 1f;

    /// <summary>It is there at once, as if it had gone on for a while.</summary>
    public bool prewarmParticles = true;

    private WeatherController.WeatherData weatherData = null!;

    protected override void OnWake()
    {
        var values = new SafeNumbers(this);
        weatherData = new WeatherController.WeatherData(weather, values.Keep(nameof(intensity), intensity, 0f, Strongest), prewarm: prewarmParticles);
        values.Report();
    }

    protected override void Occupied() => WeatherController.OnWeatherZoneEntered(weatherData);

    protected override void Vacated() => WeatherController.OnWeatherZoneExited(weatherData);
}
