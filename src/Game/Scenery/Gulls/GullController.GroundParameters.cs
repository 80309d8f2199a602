using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Gulls;

public sealed partial class GullController
{
    /// <summary>How a gull leaves the ground.</summary>
    public sealed class GroundParameters
    {
        /// <summary>It flies where <see cref="FlyAwayDirection"/> points, and not just up.</summary>
        public bool OverrideFlyAwayDirection;

        public Transform? FlyAwayDirection;

        /// <summary>In degrees: how far from straight up it may fly.</summary>
        public float FlyAwayMaxDeltaAngle = 30f;

        /// <summary>In m/s.</summary>
        public float FlyAwaySpeed = 10f;

        /// <summary>Its share of the speed while it accelerates, over the share of that time.</summary>
        public Curve AccelerationCurve = Curve.Linear();

        /// <summary>In seconds.</summary>
        public float AccelerationTime;

        /// <summary>In degrees per second.</summary>
        public float RotateSpeed = 60f;
    }
}
