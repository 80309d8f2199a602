namespace Korvalo.Game.Scenery.Lands;

/// <summary>What open land is covered with.</summary>
public enum LandCover
{
    /// <summary>Meadows, sand or snow, in two colours that wander.</summary>
    Plain = 0,

    /// <summary>Fields, each with a crop of its own.</summary>
    Fields = 1,

    /// <summary>A blanket that is sewn of patches.</summary>
    Quilt = 2,
}
