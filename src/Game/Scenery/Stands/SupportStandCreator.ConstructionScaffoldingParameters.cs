using Korvalo.Game.Shell.Sound;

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
        internal ConstructionScaffoldingParameters ToSound(SoundValues values)
        {
            var sound = (ConstructionScaffoldingParameters)MemberwiseClone();
            sound.Length = values.Keep(nameof(Length), Length, 0f, 1000f);
            sound.Height = values.Keep(nameof(Height), Height, 0f, 1000f);
            sound.ScaffoldingVerticalDivision =
                values.Keep(nameof(ScaffoldingVerticalDivision), ScaffoldingVerticalDivision, MathF.Max(0.1f, sound.Height / MostDivisions), 1000f);
            sound.ScaffoldingHorizontalDivision =
                values.Keep(nameof(ScaffoldingHorizontalDivision), ScaffoldingHorizontalDivision, MathF.Max(0.1f, sound.Length / MostDivisions), 1000f);
            sound.ScalloldingBasePoleWidth = values.Keep(nameof(ScalloldingBasePoleWidth), ScalloldingBasePoleWidth, 0f, 10f);
            sound.ScaffoldingSupportPoleWidth = values.Keep(nameof(ScaffoldingSupportPoleWidth), ScaffoldingSupportPoleWidth, 0f, 10f);
            sound.ScaffoldingDiagonalPercentage01 = values.Keep(nameof(ScaffoldingDiagonalPercentage01), ScaffoldingDiagonalPercentage01, 0f, 1f);
            sound.ScaffoldingCornerBrickWidth = values.Keep(nameof(ScaffoldingCornerBrickWidth), ScaffoldingCornerBrickWidth, 0f, 10f);
            return sound;
        }
    }
}
