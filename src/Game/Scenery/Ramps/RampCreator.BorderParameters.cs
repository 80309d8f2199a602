using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>Beams along both edges of the deck. Lengths in metres.</summary>
    public sealed class BorderParameters
    {
        public bool CreateBorder = true;
        public float Width = 0.5f;

        /// <summary>Above the deck.</summary>
        public float StepHeight = 0.1f;

        /// <summary>Gives each piece hard edges of its own.</summary>
        public bool MakeSharp;

        /// <summary>Metres that the picture takes along the border.</summary>
        public float UVScale = 1f;

        public bool FlipUV;
        public RampData.BorderMaterial Material = RampData.BorderMaterial.OverrideMaterial;

        /// <summary>Where the choice is <see cref="RampData.BorderMaterial.OverrideMaterial"/>.</summary>
        public Material? OverridedMaterial;

        internal Material? OwnMaterial => Material == RampData.BorderMaterial.OverrideMaterial ? OverridedMaterial : null;

        internal BorderParameters ToSafe(SafeNumbers values)
        {
            var safe = (BorderParameters)MemberwiseClone();
            safe.Width = values.Keep(nameof(BorderParams) + nameof(Width), Width, 0f, 100f);
            safe.StepHeight = values.Keep(nameof(BorderParams) + nameof(StepHeight), StepHeight, -10f, 10f);
            safe.UVScale = values.Keep(nameof(BorderParams) + nameof(UVScale), UVScale, 0.01f, 1000f);
            return safe;
        }
    }
}
