using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Strips;

public abstract partial class StripRoad
{
    /// <summary>The slope that hangs from a road's edge.</summary>
    public class BankParameters
    {
        internal const int MostSegments = 100;

        /// <summary>In metres.</summary>
        private const float LargestSize = 10000f;

        public bool DrawRoadBanks = true;

        public Material? Material;

        /// <summary>How large its picture is.</summary>
        public float UvScale = 1f;

        /// <summary>Metres from the road's edge to its foot, along the slope.</summary>
        public float Height = 50f;

        /// <summary>Degrees that its foot is turned down: 90 for a wall, or for a slope that gets steeper where it has several segments.</summary>
        public float Angle = 90f;

        /// <summary>Gives the same seed other segments.</summary>
        public float RandomAngleAmount;

        /// <summary>Metres by which some segments get longer than others.</summary>
        public float MaxRandomTriangleDeltaSize;

        /// <summary>Segments from the road's edge to its foot, 1 to 100.</summary>
        public int TriCount = 1;

        /// <summary>The same in numbers that can be built.</summary>
        internal BankParameters ToSafe(SafeNumbers values) => new()
        {
            UvScale = values.Keep(nameof(UvScale), UvScale, -LargestSize, LargestSize),
            Height = values.Keep("bank " + nameof(Height), Height, 0.01f, LargestSize),
            Angle = values.Keep("bank " + nameof(Angle), Angle, -360f, 360f),
            MaxRandomTriangleDeltaSize = values.Keep(nameof(MaxRandomTriangleDeltaSize), MaxRandomTriangleDeltaSize, 0f, LargestSize),
            TriCount = Math.Clamp(TriCount, 1, MostSegments),
        };
    }
}
