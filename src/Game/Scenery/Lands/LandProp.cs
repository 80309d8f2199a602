using Korvalo.Engine.Content;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A thing that stands on a <see cref="TrackLand"/>.</summary>
public sealed class LandProp
{
    public Template? Template;

    /// <summary>Metres along the track.</summary>
    public float Z;

    /// <summary>Metres to the side; below 0 is behind the track.</summary>
    public float X;

    /// <summary>How many metres of it are in the ground.</summary>
    public float Sink;

    /// <summary>Degrees about the upright axis.</summary>
    public float Turn;

    public float Size = 1f;

    /// <summary>It stands upright on the slope, as fences and logs do, and not on the level.</summary>
    public bool Leans;
}
