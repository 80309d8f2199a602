using System.Numerics;

namespace Korvalo.Game.Roads.Strips;

public abstract partial class StripRoad
{
    /// <summary>Written by "forge bake", not by hand.</summary>
    public sealed class DONT_TOUCH_RoadData
    {
        /// <summary>Its edges in the level's own space: left, right, left, right and so on.</summary>
        public List<Vector3> RoadPoints = [];

        /// <summary>0 as long as none was drawn.</summary>
        public long RoadBankSeed;

        /// <summary>Where the road's object stood when its edges were laid.</summary>
        public Vector3 PiecePathPosition;
    }
}
