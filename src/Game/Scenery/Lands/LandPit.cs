namespace Korvalo.Game.Scenery.Lands;

/// <summary>A place where the track is open, so that one looks down: a river runs there, or a gorge.</summary>
public sealed class LandPit
{
    /// <summary>Metres along z.</summary>
    public float From;

    /// <summary>Metres along z.</summary>
    public float To;

    /// <summary>The height of the water, or that the land stays below.</summary>
    public float Floor;

    public bool HasWater;
}
