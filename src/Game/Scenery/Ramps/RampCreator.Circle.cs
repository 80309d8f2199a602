using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    public sealed class Circle
    {
        /// <summary>In metres.</summary>
        public float Radius = 10f;

        /// <summary>The slope at the start, in degrees.</summary>
        public float StartAngle;

        /// <summary>Degrees of the circle that are there.</summary>
        public float InscribedAngle = 150f;

        internal Circle ToSound(SoundValues values) => new()
        {
            Radius = values.Keep(nameof(Radius), Radius, 0.5f, 1000f),
            StartAngle = values.Keep(nameof(StartAngle), StartAngle, -360f, 360f),
            InscribedAngle = values.Keep(nameof(InscribedAngle), InscribedAngle, 1f, 360f),
        };
    }
}
