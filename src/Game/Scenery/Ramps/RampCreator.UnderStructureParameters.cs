/*
 * Holds the settings of the lattice and hands out a copy with checked sizes, so that building from
 * it leaves the set values alone.
 */
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>A lattice under the deck. Lengths in metres.</summary>
    public sealed class UnderStructureParameters
    {
        public bool CreateUnderStructure;
        public float Height = 1.5f;
        public float BeamWidth = 0.2f;

        /// <summary>The slope of its diagonals, in degrees.</summary>
        public float TargetBeamAngle = 60f;

        public RampData.SupportStandMaterial Material = RampData.SupportStandMaterial.OverrideMaterial;

        internal UnderStructureParameters ToSound(SoundValues values)
        {
            // The shallow copy carries the switch, the angle and the material over unchanged. Only
            // the two sizes go through Keep, under joined names such as
            // UnderStructureParamsHeight.
            var sound = (UnderStructureParameters)MemberwiseClone();
            sound.Height = values.Keep(nameof(UnderStructureParams) + nameof(Height), Height, 0.1f, 100f);
            sound.BeamWidth = values.Keep(nameof(UnderStructureParams) + nameof(BeamWidth), BeamWidth, 0.01f, 10f);
            return sound;
        }
    }
}
