using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Stands;

public sealed partial class SupportStandCreator
{
    /// <summary>Scaffolding that hangs down from the stand's place. Lengths in metres.</summary>
    public sealed class ConstructionScaffoldingParameters
    {
        /// <summary>More columns or levels than this nobody could see apart.</summary>
        private const int MostDivisions = 40;

        /// <summary>Ahead.</summary>
        public float Length = 30f;

        public float Height = 30f;

        /// <summary>From level to level.</summary>
        public float ScaffoldingVerticalDivision = 6f;

        /// <summary>From column to column.</summary>
        public float ScaffoldingHorizontalDivision = 7f;

        public float ScalloldingBasePoleWidth = 0.25f;
        public float ScaffoldingSupportPoleWidth = 0.05f;

        /// <summary>How many of the diagonals are there, as a share.</summary>
        public float ScaffoldingDiagonalPercentage01 = 1f;

        /// <summary>Puts a brick on top of each column.</summary>
        public bool ScaffoldingTrimAboveStructure;

        public bool ScaffoldingDrawCornerBricks = true;
        public float ScaffoldingCornerBrickWidth = 0.35f;

        /// <summary>The same in numbers that can be built.</summary>
        internal ConstructionScaffoldingParameters ToSafe(SafeNumbers values)
        {
            var safe = (ConstructionScaffoldingParameters)MemberwiseClone();
            safe.Length = values.Keep(nameof(Length), Length, 0f, 1000f);
            safe.Height = values.Keep(nameof(Height), Height, 0f, 1000f);
            safe.ScaffoldingVerticalDivision =
                values.Keep(nameof(ScaffoldingVerticalDivision), ScaffoldingVerticalDivision, MathF.Max(0.1f, safe.Height / MostDivisions), 1000f);
            safe.ScaffoldingHorizontalDivision =
                values.Keep(nameof(ScaffoldingHorizontalDivision), ScaffoldingHorizontalDivision, MathF.Max(0.1f, safe.Length / MostDivisions), 1000f);
            safe.ScalloldingBasePoleWidth = values.Keep(nameof(ScalloldingBasePoleWidth), ScalloldingBasePoleWidth, 0f, 10f);
            safe.ScaffoldingSupportPoleWidth = values.Keep(nameof(ScaffoldingSupportPoleWidth), ScaffoldingSupportPoleWidth, 0f, 10f);
            safe.ScaffoldingDiagonalPercentage01 = values.Keep(nameof(ScaffoldingDiagonalPercentage01), ScaffoldingDiagonalPercentage01, 0f, 1f);
            safe.ScaffoldingCornerBrickWidth = values.Keep(nameof(ScaffoldingCornerBrickWidth), ScaffoldingCornerBrickWidth, 0f, 10f);
            return safe;
        }
    }
}
