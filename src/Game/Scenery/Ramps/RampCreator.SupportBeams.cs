using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>What a ramp stands on, or hangs from. Lengths in metres.</summary>
    public sealed partial class SupportBeams
    {
        /// <summary>On all forks together: more would take seconds to build.</summary>
        private const float MostBraces = 3000f;

        public bool CreatSupportBeams = true;

        /// <summary>Lets "forge bake" measure how far the ground is.</summary>
        public bool AutoRaycastLength = true;

        public SupportBeamType Type = SupportBeamType.Single;
        public Down SupportBeamDown = Down.World;
        public int NumberOfOfStands = 2;
        public float VerticalBeamLenght = 20f;

        /// <summary>Degrees by which the two legs of a fork spread. Below 0.01 they are one.</summary>
        public float VerticalBeamAngle = 20f;

        public float BeamWidth = 0.1f;

        /// <summary>How far the beam under the deck sticks out on both sides. The legs stand half as far out.</summary>
        public float SupportBeamOutsideAmount = 1f;

        /// <summary>From brace to brace of a fork.</summary>
        public float DistanceBetweenHorizontalBeams = 5f;

        /// <summary>Degrees by which the braces of a fork slope.</summary>
        public float HorizontalBeamAngle = 15f;

        /// <summary>Of one link.</summary>
        public float ChainLength = 0.5f;

        /// <summary>Of a link's wire.</summary>
        public float ChainThickness = 0.075f;

        /// <summary>How far side beams stick out to the left.</summary>
        public float LeftOverAbount = 5f;

        /// <summary>How far side beams stick out to the right.</summary>
        public float RightOverAbount = 1f;

        /// <summary>Puts the stands where <see cref="OverridedPosition"/> and <see cref="OverridedPositionArray"/> say.</summary>
        public bool OverrideStandPositions;

        /// <summary>Of a single stand: from 0, the start of the ramp, to 1.</summary>
        public float OverridedPosition;

        /// <summary>One for each stand: from 0, the start of the ramp, to 1.</summary>
        public float[]? OverridedPositionArray;

        /// <summary>One for each stand of the type <see cref="SupportBeamType.Single"/>.</summary>
        public SingleSupportBeamParameters[]? SingleSupportBeamParameters;

        /// <summary>Makes the scaffolding's fields even, about as large as <see cref="ScaffoldingAutoSizeTargetDivision"/>.</summary>
        public bool ScaffoldingUseAutoSize;

        public float ScaffoldingVerticalDivision = 6f;
        public float ScaffoldingHorizontalDivision = 7f;
        public int ScaffoldingAutoSizeTargetDivision = 7;
        public float ScalloldingBasePoleWidth = 0.25f;
        public float ScaffoldingSupportPoleWidth = 0.05f;

        /// <summary>Above the highest place of the ramp.</summary>
        public float ScaffoldingExtraLengthOnTop = 5f;

        /// <summary>Below the lowest place of the ramp.</summary>
        public float ScaffoldingExtraLengthOnBottom = 15f;

        /// <summary>How many of the diagonals are there, as a share.</summary>
        public float ScaffoldingDiagonalPercentage01 = 1f;

        /// <summary>Lets the scaffolding end below the deck.</summary>
        public bool ScaffoldingTrimAboveStructure;

        public bool ScaffoldingDrawCornerBricks = true;
        public float ScaffoldingCornerBrickWidth = 0.35f;
        public RampData.SupportStandMaterial Material = RampData.SupportStandMaterial.OverrideMaterial;

        /// <summary>Where the choice is <see cref="RampData.SupportStandMaterial.OverrideMaterial"/>.</summary>
        public Material? OverridedMaterial;

        public bool UseSingleSupportBeams => Type == SupportBeamType.Single;

        internal Material? OwnMaterial => Material == RampData.SupportStandMaterial.OverrideMaterial ? OverridedMaterial : null;

        internal SupportBeams ToSafe(SafeNumbers values)
        {
            var safe = (SupportBeams)MemberwiseClone();
            safe.NumberOfOfStands = values.Keep(nameof(NumberOfOfStands), NumberOfOfStands, 0, 500);
            safe.VerticalBeamLenght = values.Keep(nameof(VerticalBeamLenght), VerticalBeamLenght, 0f, 1000f);
            safe.VerticalBeamAngle = values.Keep(nameof(VerticalBeamAngle), VerticalBeamAngle, -60f, 60f);
            safe.BeamWidth = values.Keep(nameof(BeamWidth), BeamWidth, 0.01f, 10f);
            safe.SupportBeamOutsideAmount = values.Keep(nameof(SupportBeamOutsideAmount), SupportBeamOutsideAmount, -50f, 100f);
            bool hasBraces = Type is SupportBeamType.AFork or SupportBeamType.Cylinder;
            float closest = hasBraces ? MathF.Max(0.5f, safe.NumberOfOfStands * safe.VerticalBeamLenght / MostBraces) : 0.5f;
            safe.DistanceBetweenHorizontalBeams =
                values.Keep(nameof(DistanceBetweenHorizontalBeams), DistanceBetweenHorizontalBeams, closest, 1000f);
            safe.HorizontalBeamAngle = values.Keep(nameof(HorizontalBeamAngle), HorizontalBeamAngle, -25f, 25f);
            safe.LeftOverAbount = values.Keep(nameof(LeftOverAbount), LeftOverAbount, -50f, 1000f);
            safe.RightOverAbount = values.Keep(nameof(RightOverAbount), RightOverAbount, -50f, 1000f);
            safe.ScaffoldingExtraLengthOnTop = values.Keep(nameof(ScaffoldingExtraLengthOnTop), ScaffoldingExtraLengthOnTop, 0f, 1000f);
            safe.ScaffoldingExtraLengthOnBottom =
                values.Keep(nameof(ScaffoldingExtraLengthOnBottom), ScaffoldingExtraLengthOnBottom, 0f, 1000f);
            safe.ScalloldingBasePoleWidth = values.Keep(nameof(ScalloldingBasePoleWidth), ScalloldingBasePoleWidth, 0f, 10f);
            safe.ScaffoldingSupportPoleWidth = values.Keep(nameof(ScaffoldingSupportPoleWidth), ScaffoldingSupportPoleWidth, 0f, 10f);
            safe.ScaffoldingCornerBrickWidth = values.Keep(nameof(ScaffoldingCornerBrickWidth), ScaffoldingCornerBrickWidth, 0f, 10f);
            return safe;
        }
    }
}
