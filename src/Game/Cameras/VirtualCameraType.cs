namespace Korvalo.Game.Cameras;

/// <summary>What an extra camera is for, which decides over whom it prevails. Content holds the numbers.</summary>
public enum VirtualCameraType
{
    Start = 0,

    /// <summary>Follows the bike.</summary>
    Car = 1,
    CameraZone = 2,
    Death = 3,
    Goal = 4,
}
