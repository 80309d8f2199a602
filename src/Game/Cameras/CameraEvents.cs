using Korvalo.Game.Levels.Air;


namespace Korvalo.Game.Cameras;

/// <summary>What the camera that shows the ride has to know of its surroundings.</summary>
public static class CameraEvents
{
    /// <summary>Another weather prevails from now on.</summary>
    public static Action<WeatherController.WeatherData>? WeatherChanged { get; set; }
}
