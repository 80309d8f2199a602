namespace Korvalo.Common.Drives;

/// <summary>Where a bike was at one moment, and what its rider pressed.</summary>
public struct TrackDataPoint
{
    /// <summary>Seconds since the run began, as ghosts count them.</summary>
    public float Time;

    /// <summary>Metres above the world's origin.</summary>
    public float Y;

    /// <summary>How far along the route: 0 at the start, 1 at the goal.</summary>
    public float Z;

    /// <summary>Degrees that the nose points above the way ahead, up to 180.</summary>
    public float AngleX;

    public bool Gas;
    public bool Brake;

    /// <summary>Leans forward.</summary>
    public bool FlipF;

    /// <summary>Leans back.</summary>
    public bool FlipB;

    /// <summary>Has jumped since the moment before.</summary>
    public bool Jump;
}
