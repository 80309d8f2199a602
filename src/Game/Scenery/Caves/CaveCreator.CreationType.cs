namespace Korvalo.Game.Scenery.Caves;

public sealed partial class CaveCreator
{
    /// <summary>What grows.</summary>
    public enum CreationType
    {
        /// <summary>A wall, ahead and up from its object.</summary>
        Plane = 0,

        /// <summary>A stone that stands up from its object, or hangs over it.</summary>
        Dripstone = 1,

        /// <summary>A hill around its object.</summary>
        Shape = 2,

        /// <summary>A wall that hangs from a line through the objects in the child "Balls", with a ceiling or a top.</summary>
        Custom = 3,

        /// <summary>A wall like the plane one that goes on as a shelf at its top.</summary>
        LWall = 4,

        /// <summary>Many dripstones ahead and to the right of its object, which "forge bake" puts there.</summary>
        Cave = 5,
    }
}
