namespace Korvalo.Game.Bikes;

public sealed partial class Wheel
{
    /// <summary>Lets the suspension push nearer to the body than at the wheel.</summary>
    public sealed class PhysicsHaxParameters
    {
        public bool UseCustomForcePosition;
        public bool UseCustomForceOnlyIfOtherWheelIsNotGrounded;

        /// <summary>0 at the wheel, 1 at the body.</summary>
        public float ForcePosition01;
    }
}
