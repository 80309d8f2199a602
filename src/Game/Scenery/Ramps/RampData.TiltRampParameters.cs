using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampData
{
    /// <summary>How fast a ramp that tilts to the side must be ridden.</summary>
    public sealed class TiltRampParameters
    {
        /// <summary>In m/s over degrees.</summary>
        public Curve RequiredSpeedByAngle = new(
            new CurveKey(0f, 0f), new CurveKey(20f, 0f), new CurveKey(30f, 5f), new CurveKey(45f, 10f), new CurveKey(60f, 18f));

        public float GetRequiredSpeed(float rampAngle) => RequiredSpeedByAngle.At(rampAngle);
    }
}
