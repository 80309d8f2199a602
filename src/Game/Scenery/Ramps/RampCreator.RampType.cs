namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>How the way over a ramp is drawn. Content holds the numbers.</summary>
    public enum RampType
    {
        /// <summary>By its heights.</summary>
        Curve = 0,

        /// <summary>An arc that bends up.</summary>
        Circle = 1,

        /// <summary>All the way round, and out beside the way in.</summary>
        Loop = 2,
    }
}
