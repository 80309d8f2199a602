namespace Korvalo.Game.Cameras.Zones;

/// <summary>What a camera looks at.</summary>
public enum CameraAimMode
{
    /// <summary>The bike.</summary>
    LookAtPlayer,

    /// <summary>Always the same way.</summary>
    Fixed,

    /// <summary>An object.</summary>
    Transform,

    /// <summary>Several objects at once.</summary>
    TargetGroup,
}
