using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Shell;

/// <remarks>
/// Each animation first cancels the one whose id it is given, so that whoever keeps the id and passes it on never runs two
/// on one thing. What is animated has a depth of 1: without any, no pointer could find it.
/// </remarks>
public static partial class Helpers
{
    /// <summary>Scales something evenly from one size to another.</summary>
    /// <param name="curve">From time 0 to 1, how far the way is covered; evenly without one.</param>
    /// <param name="repeat">How often it runs: 0 is once, below 0 it never ends.</param>
    public static int AnimateTransformScale(Transform transform, float minimumValue, float maximumValue, float time, int? scaleTweenId, Curve? curve = null, int repeat = 0, bool ignoreTimeScale = false) =>
        Animate(transform.Object, scaleTweenId, minimumValue, maximumValue, time, value => transform.LocalScale = new Vector3(value))
            .With(curve).Loop(repeat).InRealTime(ignoreTimeScale).Id;

    /// <summary>Scales something between the values of a curve's first and last key, in the time that the curve takes.</summary>
    /// <inheritdoc cref="AnimateTransformScale"/>
    public static int AnimateTransformScalePurelyFromAnimationCurve(Transform transform, Curve curve, int? scaleTweenId, int repeat = 0, bool applyHorizontal = true, bool applyVertical = true)
    {
        float first = curve.Keys[0].Value;
        float last = curve.Keys[^1].Value;
        return Animate(transform.Object, scaleTweenId, MathF.Min(first, last), MathF.Max(first, last), curve.EndTime, Scale)
            .With(curve).Loop(repeat).Id;

        void Scale(float value) => transform.LocalScale = new Vector3(applyHorizontal ? value : 1f, applyVertical ? value : 1f, 1f);
    }

    /// <summary>Scales something by what a curve says at each moment.</summary>
    /// <inheritdoc cref="AnimateTransformScale"/>
    public static int AnimateCurveByEvaluate(Transform transform, Curve curve, int? scaleTweenId, bool loopForever = false)
    {
        return Animate(transform.Object, scaleTweenId, 0f, curve.EndTime, curve.EndTime, Scale).Loop(loopForever ? -1 : 0).Id;

        void Scale(float time)
        {
            float value = curve.At(time);
            transform.LocalScale = new Vector3(value, value, 1f);
        }
    }

    /// <summary>Leads a text from one colour to another.</summary>
    /// <inheritdoc cref="AnimateTransformScale"/>
    public static int AnimateTextColor(Graphic text, Colour startColor, Colour endColor, float time, int? colorTweenId, Curve? curve = null, int repeat = 0, bool ignoreTimeScale = false) =>
        Animate(text, colorTweenId, 0f, 1f, time, value => text.Colour = Colour.Lerp(startColor, endColor, value.Clamp01()))
            .With(curve).Loop(repeat).InRealTime(ignoreTimeScale).Id;

    /// <summary>The lowest value of a curve's keys, the highest one, and the time of the last key.</summary>
    public static (float Lowest, float Highest, float EndTime) GetCurveMinAndMaxTime(Curve curve) =>
        (curve.Keys.Min(static key => key.Value), curve.Keys.Max(static key => key.Value), curve.EndTime);

    /// <summary>Runs a tween that ends with what it animates.</summary>
    private static Tween Animate(SceneObject target, int? oldId, float from, float to, float seconds, Action<float> set)
    {
        TweenRunner tweens = GameWorld.Current.Tweens;
        tweens.Cancel(oldId);
        int id = 0;
        Tween tween = tweens.Run(from, to, seconds, SetOrEnd);
        id = tween.Id;
        return tween;

        void SetOrEnd(float value)
        {
            if (target.IsDestroyed) tweens.Cancel(id);
            else set(value);
        }
    }
}
