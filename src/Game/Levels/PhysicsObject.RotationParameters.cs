using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

public sealed partial class PhysicsObject
{
    /// <summary>What a thing can turn about.</summary>
    public sealed class RotationParameters
    {
        public Axis Axis = Axis.X;

        public RotatingType AxisMode;

        /// <summary>It hangs on another point than its own origin.</summary>
        public bool OverrideAnchoredPosition;

        public SceneObject? OverrideAnchoredPositionTransform;

        public bool UseMaxAngle = true;

        /// <summary>Degrees to both sides.</summary>
        public float MaxAngle = 10f;

        /// <summary>It is turned back.</summary>
        public bool UseSpring;

        /// <summary>In newton-metres per radian.</summary>
        public float SpringForce = 1000f;
    }
}
