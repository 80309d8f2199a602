namespace Korvalo.Game.Cameras;

/// <summary>What a camera is for. Those for rarer moments come before the others.</summary>
public enum VirtualCameraType
{
    Start = 0,
    Car = 1,
    CameraZone = 2,
    Death = 3,
    Goal = 4,
}
