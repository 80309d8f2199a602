using Korvalo.Engine.Maths;

namespace Korvalo.Game.Roads;

public sealed partial class RoadBuilder
{
    /// <summary>How a road and the ground under it meet.</summary>
    public sealed class GroundSnapParameters
    {
        /// <summary>The road lies on the ground, wherever its path runs.</summary>
        public bool Enabled;

        /// <summary>In metres: how far above the ground the road lies.</summary>
        public float AboveGroundAmount = 2f;

        /// <summary>Only what is tagged as land counts as ground.</summary>
        public bool OnlyTerrain = true;

        /// <summary>Land follows the road.</summary>
        public bool SmoothTerrain;

        /// <summary>In metres: how far from the road's middle land still does.</summary>
        public float SmoothTerrainWidth = 15f;

        /// <summary>How strongly it does, from the middle at 0 to that distance at 1.</summary>
        public Curve? SmoothTerrainFalloff = Curve.EaseInOut(0f, 1f, 1f, 0f);

        public RaycastSmoothing SmoothingType => RaycastSmoothing.Smooth;

        /// <summary>How many pairs of points each way have a say in the height of one.</summary>
        public int SmoothingWindow => 3;
    }
}
