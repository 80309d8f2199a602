namespace Korvalo.Game.Scenery;

/// <summary>The weather in the level that is being played.</summary>
public static partial class WeatherController
{
    /// <summary>Called once, when levels can be played.</summary>
    public static void Init()
    {
    }

    /// <summary>Nobody is in any zone any more.</summary>
    public static void ClearZones()
    {
    }
}
