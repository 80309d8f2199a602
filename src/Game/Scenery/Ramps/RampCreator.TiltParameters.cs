using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>How a ramp leans to the side. Only those with drawn heights can.</summary>
    public sealed partial class TiltParameters : IStorageHooks
    {
        private const float AngleStep = 5f;

        public bool ShouldTiltRamp;
        public TiltType Type = TiltType.Automatic;

        /// <summary>In degrees, in every curve of the level's route.</summary>
        public float MaxTiltAngleAutomatic = 45f;

        /// <summary>In degrees, at the top of <see cref="TiltCurve"/>.</summary>
        public float MaxTiltAngleCurve = 45f;

        /// <summary>From start to end. Only its shape counts: its lowest place is level.</summary>
        public Curve? TiltCurve;

        /// <summary>Metres before and behind a curve in which the ramp leans over.</summary>
        public float DistanceToChangeAngle = 10f;

        public float MaxTiltAngle => Type == TiltType.Curve ? MaxTiltAngleCurve : MaxTiltAngleAutomatic;

        public bool IsActive => ShouldTiltRamp && (Type == TiltType.Automatic || TiltCurve is not null);

        void IStorageHooks.BeforeSaving()
        {
            MaxTiltAngleAutomatic = ToSteps(MaxTiltAngleAutomatic, AngleStep);
            MaxTiltAngleCurve = ToSteps(MaxTiltAngleCurve, -90f);
        }

        void IStorageHooks.AfterLoading()
        {
        }

        private static float ToSteps(float angle, float lowest) => Math.Clamp(AngleStep * Numbers.Round(angle / AngleStep), lowest, 90f);
    }
}
