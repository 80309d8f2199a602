namespace Korvalo.Game.Scenery.Lands;

/// <summary>Where things grow or lie in a land with a <see cref="LandView.Flood"/>.</summary>
public enum LandFooting
{
    Dry = 0,

    /// <summary>On the ground, and also below the water if it isn't deep.</summary>
    Wading = 1,

    /// <summary>On the water.</summary>
    Afloat = 2,
}
