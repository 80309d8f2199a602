using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Strips;

public sealed partial class Road
{
    public sealed class RoadParameters
    {
        public Material? Material;

        /// <summary>In metres.</summary>
        public float Width = 6f;

        /// <summary>The road lies on the ground, wherever its path runs.</summary>
        public bool RaycastToGround = true;

        /// <summary>In metres: how far above the ground the road lies.</summary>
        public float AboveGroundAmount = 2f;

        /// <summary>Only what is tagged as land counts as ground.</summary>
        public bool RaycastOnlyTerrain;

        public RoadBuilder.RaycastSmoothing RaycastSmoothingType = RoadBuilder.RaycastSmoothing.Smooth;

        /// <summary>How many pairs of points each way have a say in the height of one.</summary>
        public int SmoothingWindow = 3;
    }
}
