namespace Korvalo.Game.Cameras.Zones;

/// <summary>Which blends take a time of their own.</summary>
public enum BlendTimeMode
{
    /// <summary>None.</summary>
    UseDefaultTimes,

    /// <summary>The one into the zone.</summary>
    OverrideEnterTime,

    /// <summary>The one out of it.</summary>
    OverrideExitTime,

    /// <summary>Both.</summary>
    OverrideEnterAndExitTime,
}
