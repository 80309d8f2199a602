/*
 * Holds a road's width, which Create keeps between 0.01 and 10000.
 */
namespace Korvalo.Game.Roads;

public sealed partial class RoadBuilder
{
    public sealed class RoadParameters
    {
        /// <summary>In metres.</summary>
        public float Width = 6f;
    }
}
