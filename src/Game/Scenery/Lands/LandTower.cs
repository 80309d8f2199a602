namespace Korvalo.Game.Scenery.Lands;

/// <summary>An upright rock beside the track, which may wind round it. All in metres.</summary>
public sealed class LandTower
{
    /// <summary>To the right of the track; below 0 it lies where the camera looks.</summary>
    public float X;

    /// <summary>Along the track.</summary>
    public float Z;

    public float Radius = 12f;

    /// <summary>The height of its top, in the middle of which something grows.</summary>
    public float Top = 10f;

    /// <summary>The height from which on it is as wide as it says. Below, it widens.</summary>
    public float Foot;
}
