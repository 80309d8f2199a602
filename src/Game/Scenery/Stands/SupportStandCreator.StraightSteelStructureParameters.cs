using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Stands;

public sealed partial class SupportStandCreator
{
    /// <summary>Square trusses of steel. Lengths in metres.</summary>
    public sealed class StraightSteelStructureParameters
    {
        /// <summary>Of a truss.</summary>
        public float Width = 1f;

        /// <summary>Of the block on top of each column.</summary>
        public float BlockWidth = 1.2f;

        /// <summary>From brace to brace along a truss.</summary>
        public float DistanceBetweenHorizontalBeams = 2f;

        /// <summary>In degrees.</summary>
        public float HorizontalBeamAngle = 45f;

        /// <summary>Of a brace.</summary>
        public float HorizontalBeamWidht = 0.05f;

        /// <summary>The same in numbers that can be built.</summary>
        internal StraightSteelStructureParameters ToSafe(SafeNumbers values, float leastSpacing) => new()
        {
            Width = values.Keep(nameof(Width), Width, 0.01f, 100f),
            BlockWidth = values.Keep(nameof(BlockWidth), BlockWidth, 0f, 100f),
            DistanceBetweenHorizontalBeams =
                values.Keep(nameof(DistanceBetweenHorizontalBeams), DistanceBetweenHorizontalBeams, leastSpacing, 1000f),
            HorizontalBeamAngle = values.Keep(nameof(HorizontalBeamAngle), HorizontalBeamAngle, -80f, 80f),
            HorizontalBeamWidht = values.Keep(nameof(HorizontalBeamWidht), HorizontalBeamWidht, 0.001f, 10f),
        };
    }
}
