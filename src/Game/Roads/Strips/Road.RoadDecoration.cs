using System.Numerics;
using Korvalo.Engine.Content;

namespace Korvalo.Game.Roads.Strips;

public sealed partial class Road
{
    /// <summary>Things that stand along a road, all alike.</summary>
    public sealed class RoadDecoration
    {
        public Template? ObjectToSpawn;

        /// <summary>Metres along the path, at least 1.</summary>
        public float SpawnInterval = 1f;

        public float ObjectScale = 1f;

        /// <summary>They don't lean with the ground.</summary>
        public bool KeepStraight;

        /// <summary>In metres: to the right of the path's middle, above the ground, ahead.</summary>
        public Vector3 PositionOffset;

        /// <summary>In degrees.</summary>
        public Vector3 RotationOffset;
    }
}
