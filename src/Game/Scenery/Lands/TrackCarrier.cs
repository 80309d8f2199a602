namespace Korvalo.Game.Scenery.Lands;

/// <summary>What carries a track.</summary>
public enum TrackCarrier
{
    /// <summary>The ground itself, with a cliff towards the camera.</summary>
    Rock = 0,

    /// <summary>Stacks of containers.</summary>
    Containers = 1,
}
