namespace Korvalo.Game.Roads;

public sealed partial class RoadBuilder
{
    /// <summary>What becomes of the heights that a road finds on the ground.</summary>
    public enum RaycastSmoothing
    {
        None = 0,

        /// <summary>The highest around.</summary>
        UseMaxValue = 1,

        /// <summary>The mean of those around.</summary>
        Smooth = 2,
    }
}
