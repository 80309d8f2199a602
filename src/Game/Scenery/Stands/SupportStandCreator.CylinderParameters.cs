using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Stands;

public sealed partial class SupportStandCreator
{
    /// <summary>A drum that lies on the posts. Lengths in metres.</summary>
    public sealed class CylinderParameters
    {
        public RampData.SupportStandMaterial Material = RampData.SupportStandMaterial.OverrideMaterial;

        /// <summary>Where the choice is <see cref="RampData.SupportStandMaterial.OverrideMaterial"/>.</summary>
        public Material? OverridedMaterial;

        /// <summary>The square root of the drum's radius.</summary>
        public float Radius = 0.7f;

        /// <summary>One more than there are.</summary>
        public int NumberOfSides = 15;

        /// <summary>How often the picture repeats in a metre.</summary>
        public float UvScale = 1f;

        /// <summary>Of the two rims and the posts.</summary>
        public float RibbonWidth = 0.2f;

        /// <summary>How far the drum reaches beyond the rims.</summary>
        public float OusideRibbonAmount = 0.5f;

        /// <summary>The same in numbers that can be built.</summary>
        internal CylinderParameters ToSafe(SafeNumbers values)
        {
            var safe = (CylinderParameters)MemberwiseClone();
            safe.Radius = values.Keep(nameof(Radius), Radius, 0.05f, 10f);
            safe.NumberOfSides = values.Keep(nameof(NumberOfSides), NumberOfSides, 4, 100);
            safe.UvScale = values.Keep(nameof(UvScale), UvScale, 0f, 1000f);
            safe.RibbonWidth = values.Keep(nameof(RibbonWidth), RibbonWidth, 0.01f, 10f);
            safe.OusideRibbonAmount = values.Keep(nameof(OusideRibbonAmount), OusideRibbonAmount, 0f, 100f);
            return safe;
        }
    }
}
