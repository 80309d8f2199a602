using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Scenery.Stands;

public sealed partial class SupportStandCreator
{
    /// <summary>Legs that spread ahead and back. Angles in degrees.</summary>
    public sealed class AStandParameters
    {
        /// <summary>Of each leg.</summary>
        public float VerticalBeamAngle = 20f;

        /// <summary>Metres from brace to brace.</summary>
        public float DistanceBetweenHorizontalBeams = 5f;

        /// <summary>Of the braces.</summary>
        public float HorizontalBeamAngle = 15f;

        /// <summary>The same in numbers that can be built.</summary>
        internal AStandParameters ToSound(SoundValues values, float leastSpacing) => new()
        {
            VerticalBeamAngle = values.Keep(nameof(VerticalBeamAngle), VerticalBeamAngle, -60f, 60f),
            DistanceBetweenHorizontalBeams =
                values.Keep(nameof(DistanceBetweenHorizontalBeams), DistanceBetweenHorizontalBeams, leastSpacing, 1000f),
            HorizontalBeamAngle = values.Keep(nameof(HorizontalBeamAngle), HorizontalBeamAngle, -25f, 25f),
        };
    }
}
