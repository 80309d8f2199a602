namespace Korvalo.Engine.Cameras;

/// <summary>Which turns of its target a camera's offset goes along with.</summary>
public enum FollowFrame
{
    /// <summary>All of them.</summary>
    Target = 0,

    /// <summary>Only its heading: the world's up stays up.</summary>
    TargetHeading = 1,
}
