using Korvalo.Engine.Maths;

namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed partial class AnimateBetweenParents
{
    public sealed class AnimationParameters
    {
        /// <summary>How an element swells where it is shown: 0 is its own size, 1 twice as large.</summary>
        public Curve appearEasingCurve = new(new CurveKey(0f, 0f), new CurveKey(0.3f, 0.12f), new CurveKey(1f, 0f));

        /// <summary>How it glides to its place.</summary>
        public Curve moveEasingCurve = Curve.EaseInOut();

        /// <summary>Seconds that it is shown.</summary>
        public float startParentHoldTime = 1.2f;

        /// <summary>Seconds that it glides.</summary>
        public float animateBetweenTime = 0.5f;
    }
}
