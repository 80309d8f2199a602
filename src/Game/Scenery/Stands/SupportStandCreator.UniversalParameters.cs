using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Stands;

public sealed partial class SupportStandCreator
{
    /// <summary>What all kinds have in common. Lengths in metres.</summary>
    public sealed class UniversalParameters
    {
        /// <summary>Makes solid what lies on the stand. Its legs never are.</summary>
        public bool AddCollider = true;

        /// <summary>How far it reaches down.</summary>
        public float Length = 20f;

        /// <summary>From leg to leg.</summary>
        public float Width = 5f;

        /// <summary>Of beams, and of the wire of chains.</summary>
        public float BeamWidth = 0.1f;

        /// <summary>Where the choice is <see cref="RampData.SupportStandMaterial.OverrideMaterial"/>.</summary>
        public Material? OverridedMaterial;

        public RampData.SupportStandMaterial Material = RampData.SupportStandMaterial.MetalRusty;

        /// <summary>Each stand has one leg in the middle.</summary>
        public bool CreateSingle;

        /// <summary>Builds a row of stands ahead, with beams between them.</summary>
        public bool CreateMultiple;

        public int NumberOfStands = 3;
        public float DistanceBetweenStands = 8f;

        /// <summary>The same in numbers that can be built.</summary>
        internal UniversalParameters ToSafe(SafeNumbers values)
        {
            var safe = (UniversalParameters)MemberwiseClone();
            safe.Length = values.Keep(nameof(Length), Length, 0f, 1000f);
            safe.Width = values.Keep(nameof(Width), Width, 0f, 1000f);
            safe.BeamWidth = values.Keep(nameof(BeamWidth), BeamWidth, 0.01f, 10f);
            safe.NumberOfStands = values.Keep(nameof(NumberOfStands), NumberOfStands, 0, 100);
            safe.DistanceBetweenStands = values.Keep(nameof(DistanceBetweenStands), DistanceBetweenStands, 0f, 1000f);
            return safe;
        }
    }
}
