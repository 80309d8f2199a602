namespace Korvalo.Game.Levels;

public sealed partial class PhysicsObject
{
    /// <summary>The way along which a thing can move.</summary>
    public sealed class MovingAxisParameters
    {
        public Axis Axis = Axis.Y;

        /// <summary>Metres to both sides.</summary>
        public float MoveAmount = 1f;

        /// <summary>It is pulled back to its place.</summary>
        public bool UseSpring;

        /// <summary>In newtons per metre.</summary>
        public float SpringForce = 1000f;
    }
}
