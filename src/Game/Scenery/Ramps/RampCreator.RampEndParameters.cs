/*
 * Holds the settings for the beams that RampBuild.AddEnd lays across the start and end of the
 * deck, and makes the clone with limited numbers that the plan uses.
 */
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>Beams across both ends of the deck. Lengths in metres.</summary>
    public sealed class RampEndParameters
    {
        public bool DrawRampEnds;

        /// <summary>Along the ramp.</summary>
        public float Length = 0.5f;

        /// <summary>Above the deck.</summary>
        public float StepHeight = 0.1f;

        public float UVScale = 1f;
        public RampData.RampMaterial Material = RampData.RampMaterial.OverrideMaterial;

        /// <summary>Where the choice is <see cref="RampData.RampMaterial.OverrideMaterial"/>.</summary>
        public Material? OverridedMaterial;

        internal Material? OwnMaterial => Material == RampData.RampMaterial.OverrideMaterial ? OverridedMaterial : null;

        internal RampEndParameters ToSafe(SafeNumbers values)
        {
            // A clone, so the authored numbers stay as they are. The names begin with
            // RampEndParams because the ramp itself has a Length and a UVScale too.
            var safe = (RampEndParameters)MemberwiseClone();
            safe.Length = values.Keep(nameof(RampEndParams) + nameof(Length), Length, 0.01f, 100f);
            // Added to the deck's thickness: 0.1 on a deck of 0.2 gives a beam 0.3 high, from the
            // underside to 0.1 above the deck.
            safe.StepHeight = values.Keep(nameof(RampEndParams) + nameof(StepHeight), StepHeight, -10f, 10f);
            safe.UVScale = values.Keep(nameof(RampEndParams) + nameof(UVScale), UVScale, 0.01f, 1000f);
            return safe;
        }
    }
}
