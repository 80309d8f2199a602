namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>Hides large ramps that look small.</summary>
    public sealed class LOD_Parameters
    {
        public const float culledPercentageDefaultValue = 0.1f;

        public bool ShouldUseLOD = true;
        public bool overwriteDefaultCulledPercentage;

        /// <summary>A share of the picture's height.</summary>
        public float overWrittenCulledPercentage = culledPercentageDefaultValue;

        public float culledPercentage => overwriteDefaultCulledPercentage ? overWrittenCulledPercentage : culledPercentageDefaultValue;
    }
}
