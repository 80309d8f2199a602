using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data;

namespace Korvalo.Game.Levels.Air;

/// <summary>The weather in the level that is being played: the level's own, and others in its <see cref="WeatherZone"/>s.</summary>
public static class WeatherController
{
    private static ZoneController zoneController = new();

    /// <summary>Called by each new level controller before others listen to it, so that the weather is set first.</summary>
    public static void Init()
    {
        zoneController = new ZoneController();
        if (LevelController.Instance is not { } run) return;
        run.OnCheckpointActivated -= OnLevelReseted;
        run.OnCheckpointActivated += OnLevelReseted;
        run.OnLevelLoaded -= OnLevelLoaded;
        run.OnLevelLoaded += OnLevelLoaded;
        if (run.DEBUG_TESTAUSTILA) OnLevelLoaded();
    }

    /// <summary>Sets what holds outside all zones.</summary>
    public static void SetCurrentDefaultWeather(WeatherData weatherData)
    {
        zoneController.DefaultData = weatherData;
        zoneController.CurrentData = new WeatherData(weatherData.Weather, weatherData.Intensity);
        SetToCurrentDefault();
    }

    /// <summary>The player is back at a checkpoint, and in no zone yet.</summary>
    public static void OnLevelReseted()
    {
        zoneController.Reset();
        SetToCurrentDefault();
    }

    /// <summary>Nobody is in any zone any more. The weather stays until the next level.</summary>
    public static void ClearZones() => zoneController.Reset();

    public static void OnWeatherZoneEntered(WeatherData weatherData) => zoneController.ZoneEntered(weatherData);

    public static void OnWeatherZoneExited(WeatherData weatherData) => zoneController.ZoneExited(weatherData);

    private static void OnLevelLoaded()
    {
        if (LevelController.Instance?.MetaData is { } level) SetCurrentDefaultWeather(new WeatherData(level.Weather, intensity: 1f));
    }

    private static void SetToCurrentDefault() => zoneController.ActiveData?.SetAsUsedValues();

    /// <summary>A weather. It changes at once, without anything between.</summary>
    /// <param name="intensity">How quickly it falls or drifts; 1 is normal.</param>
    /// <param name="prewarm">It is there at once, as if it had gone on for a while.</param>
    public sealed class WeatherData(Weather weather, float intensity, float lerpTime = 0f, bool prewarm = true) : ZoneController.ZoneData(lerpTime)
    {
        public Weather Weather = weather;

        public float Intensity = intensity;

        public bool Prewarm = prewarm;

        public override void LerpStarted()
        {
        }

        public override void LerpToOtherZone(ZoneController.ZoneData otherZone, float lerp01) => (otherZone as WeatherData)?.SetAsUsedValues();

        public override void SetAsUsedValues() => Callbacks.Raise(CameraEvents.WeatherChanged, this);
    }
}
