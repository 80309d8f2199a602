using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>The shape of a ramp, and its deck. Lengths in metres.</summary>
    public sealed class RampParameters
    {
        public RampType RampType = RampType.Curve;
        public float Width = 2f;
        public float Thickness = 0.2f;

        /// <summary>From the lowest to the highest place, where heights are drawn.</summary>
        public float Height = 5f;

        /// <summary>On the map, where heights are drawn.</summary>
        public float Length = 30f;

        /// <summary>The heights from start to end. Only its shape counts, whatever its numbers.</summary>
        public Curve? CustomCurve;

        public Circle CircleData = new();
        public Loop LoopData = new();

        /// <summary>Can be ridden on.</summary>
        public bool AddCollider = true;

        /// <summary>Lets <see cref="TriOptimization_MaxLength"/> count.</summary>
        public bool OverridePresision;

        /// <summary>The longest piece of the deck.</summary>
        public float TriOptimization_MaxLength = 10f;

        /// <summary>A deck of loose planks.</summary>
        public bool UsePlanks;

        public float PlankWidth = 0.4f;
        public float PlankGap = 0.1f;

        /// <summary>Degrees by which planks may lie askew.</summary>
        public float MaxRotationAnglee = 1f;

        /// <summary>How far planks may lie to one side, as a share of half the width.</summary>
        public float PlankMaxPositionOffset_ = 0.5f;

        /// <summary>By how much half the length of a plank may differ.</summary>
        public float PlankMaxLengthOffset_ = 0.5f;

        /// <summary>Two beams along the ramp hold the planks.</summary>
        public bool PlankDrawUnderPlanks_ = true;

        /// <summary>The beams lie on the planks instead.</summary>
        public bool PlankDrawUnderPlanksOnTop;

        public float PlankUnderPlankPositionFromEdge = 0.1f;
        public float PlankUnderPlankWidht_ = 0.15f;
        public float PlankUnderPlankHeight_ = 0.15f;

        /// <summary>A solid block with upright sides, without borders and stands.</summary>
        public bool CreateSolid;

        /// <summary>How many times thicker than the deck its collider is in the middle, so that nothing fast falls through.</summary>
        public float ModifyColliderThickness = 15f;

        public RampData.RampMaterial Material = RampData.RampMaterial.OverrideMaterial;
        public RampData.PlankMaterial PlankMaterial = RampData.PlankMaterial.OverrideMaterial;

        /// <summary>Where the choice is <see cref="RampData.RampMaterial.OverrideMaterial"/>.</summary>
        public Material? OverridedMaterial;

        /// <summary>How many times as long as the deck is wide its picture is.</summary>
        public float UVScale = 1f;

        /// <summary>Turns the picture by a quarter.</summary>
        public bool FlipUV;

        internal Material? OwnMaterial => (UsePlanks ? (int)PlankMaterial : (int)Material) == 0 ? OverridedMaterial : null;

        /// <summary>The same in numbers that can be built.</summary>
        internal RampParameters ToSafe(SafeNumbers values)
        {
            var safe = (RampParameters)MemberwiseClone();
            safe.Width = values.Keep(nameof(Width), Width, 0.1f, 100f);
            safe.Thickness = values.Keep(nameof(Thickness), Thickness, 0.01f, 50f);
            safe.Height = values.Keep(nameof(Height), Height, -1000f, 1000f);
            safe.Length = values.Keep(nameof(Length), Length, 0.1f, 5000f);
            safe.CustomCurve = values.Keep(nameof(CustomCurve), CustomCurve);
            safe.TriOptimization_MaxLength = values.Keep(nameof(TriOptimization_MaxLength), TriOptimization_MaxLength, 0.1f, 1000f);
            safe.PlankWidth = values.Keep(nameof(PlankWidth), PlankWidth, 0.05f, 10f);
            safe.PlankGap = values.Keep(nameof(PlankGap), PlankGap, 0f, 10f);
            safe.ModifyColliderThickness = values.Keep(nameof(ModifyColliderThickness), ModifyColliderThickness, 0.1f, 1000f);
            safe.UVScale = values.Keep(nameof(UVScale), UVScale, 0.01f, 1000f);
            safe.CircleData = CircleData.ToSafe(values);
            safe.LoopData = LoopData.ToSafe(values);
            return safe;
        }
    }
}
