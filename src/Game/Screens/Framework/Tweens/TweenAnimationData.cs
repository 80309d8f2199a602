using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>One movement of one thing in an interface. Each type reads only the fields that concern it.</summary>
public sealed class TweenAnimationData
{
    public TweenType tweenType;

    /// <summary>Seconds before it starts. An activation happens then.</summary>
    public float delayedStart;

    /// <summary>Switches the target on when it starts.</summary>
    public bool activateOnStart = true;

    /// <summary>With curves it lasts as long as they do, and shows what they say.</summary>
    public EaseType easeType = EaseType.easeOutBack;

    public ActivationType action;

    /// <summary>Scales each axis by itself.</summary>
    public bool use3D;

    /// <summary>Moves to places; otherwise by distances from where the target is.</summary>
    public bool moveAbsolute = true;

    /// <summary>For an even scale, opacity and colour.</summary>
    public Curve curve = Curve.Linear();

    public Curve curveX = Curve.Linear();
    public Curve curveY = Curve.Linear();
    public Curve curveZ = Curve.Linear();

    /// <summary>An even scale, or an opacity.</summary>
    public float from;

    public float to = 1f;

    /// <summary>A scale by axes, degrees, or a place.</summary>
    public Vector3 from3D;

    public Vector3 to3D = Vector3.One;
    public Anchors fromAnchors;
    public Anchors toAnchors;
    public Gradient? gradient;

    /// <summary>Seconds.</summary>
    public float duration = 0.5f;

    /// <summary>How quickly it shakes.</summary>
    public float frequency = 0.5f;

    /// <summary>How far it shakes, from one side to the other.</summary>
    public float amount = 0.5f;

    /// <summary>How often it runs: 0 is once, below 0 it never ends.</summary>
    public int loops;

    public LoopingType loopingType;
    public OnCompleteBehaviour onCompleteBehaviour;
    public Action? onCompleteEvent;

    /// <summary>Writes down all that it does.</summary>
    public bool debug;

    /// <summary>Seconds from its call to its end. Endless ones count as if they ran once.</summary>
    public float Length => delayedStart + duration * (loopingType == LoopingType.PingPong ? 2f : 1f) * Math.Max(1, loops);

    /// <summary>Makes it ready to play on a target.</summary>
    public TweenAnimationBase GetTweenAnimation(SceneObject target) => tweenType switch
    {
        TweenType.Scale => new TweenAnimationScale(this, target),
        TweenType.Fade => new TweenAnimationFade(this, target),
        TweenType.Color => new TweenAnimationColor(this, target),
        TweenType.Rotate => new TweenAnimationRotate(this, target),
        TweenType.MoveAnchors => new TweenAnimationMoveAnchors(this, target),
        TweenType.Activate => new TweenAnimationActivate(this, target),
        TweenType.Shake => new TweenAnimationShake(this, target),
        TweenType.Move => new TweenAnimationMove(this, target),
        _ => throw new ArgumentOutOfRangeException(nameof(target), tweenType, "There is no such type of animation."),
    };

    public enum ActivationType
    {
        Activate = 0,
        Deactivate = 1,
    }

    /// <summary>Two corners of an element, in shares of its parent.</summary>
    public readonly record struct Anchors(Vector2 min, Vector2 max)
    {
        public Anchors(float minX, float minY, float maxX, float maxY)
            : this(new Vector2(minX, minY), new Vector2(maxX, maxY))
        {
        }
    }

    public enum LoopingType
    {
        Repeat = 0,

        /// <summary>There and back. At its end the target is as it was before.</summary>
        PingPong = 1,
    }

    /// <summary>What becomes of the target at the end.</summary>
    public enum OnCompleteBehaviour
    {
        DoNothing = 0,
        Disable = 1,
        Destroy = 2,

        /// <summary>It is again as it was before.</summary>
        Reset = 3,
        InvokeEvent = 4,
    }

    public enum TweenType
    {
        Scale = 0,
        Fade = 1,
        Color = 2,
        Rotate = 3,

        /// <summary>Leads the anchors of an element, which fills the room between them.</summary>
        MoveAnchors = 4,

        /// <summary>Switches the target on or off.</summary>
        Activate = 5,
        Shake = 6,
        Move = 7,
    }
}
