namespace Korvalo.Game.Cameras.Zones;

/// <summary>How a camera is placed.</summary>
public enum CameraPositionMode
{
    /// <summary>Beside the bike.</summary>
    FollowPlayer,

    /// <summary>At a point of the world.</summary>
    Fixed,

    /// <summary>Beside a point of the route.</summary>
    LevelPathOffset,

    /// <summary>Where an object is.</summary>
    Transform,

    /// <summary>At the point of a track that is nearest to the bike.</summary>
    DollyTrack,
}
