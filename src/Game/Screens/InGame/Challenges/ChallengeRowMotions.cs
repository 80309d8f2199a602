/*
 * Builds the animator that a challenge row plays when it hides, appears, rests, wins, loses or is
 * completed. Make takes the row itself, which is moved, pulsed and shaken, and two overlays: the
 * alarm belongs to losing, the sweep to completion. Hide parks the row at the point where Appear
 * picks it up. Idle uses steps of no length to put the row in its place and make both overlays
 * transparent at once.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Tweens;
using static Korvalo.Game.Screens.Framework.Tweens.TweenAnimationData;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>How the row of a challenge moves.</summary>
internal static class ChallengeRowMotions
{
    /// <summary>
    /// The Custom type alone doesn't say which motion is meant, so the sequence carries this name
    /// as well.
    /// </summary>
    public const string Complete = "Complete";

    private const float AppearSeconds = 0.26f;
    private const float PulseSeconds = 0.2f;
    /// <summary>Seconds between two alarms. Quicker ones would flicker.</summary>
    private const float AlarmGap = 0.5f;

    /// <summary>
    /// The sweep widens for this long but takes twice as long, 0.6 seconds, to fade.
    /// </summary>
    private const float SweepSeconds = 0.3f;

    /// <summary>Beyond the side of the screen.</summary>
    private static readonly Vector3 Away = new(-700f, 0f, 0f);

    /// <summary>
    /// Key times are in seconds and scale with PulseSeconds: the peak of 1.12 comes after 0.4 * 0.2
    /// = 0.08 seconds. The curve begins and ends at 1, the value that Idle sets, so a pulse leaves
    /// no offset behind.
    /// </summary>
    private static readonly Curve Swell = new(new CurveKey(0f, 1f), new CurveKey(0.4f * PulseSeconds, 1.12f), new CurveKey(PulseSeconds, 1f));

    /// <param name="alarm">Lies over the row and flashes when something is lost.</param>
    /// <param name="sweep">Runs over the row when it is done.</param>
    public static TweenAnimator Make(UIElement row, UIElement alarm, UIElement sweep) => new()
    {
        sequences =
        [
            Sequence(TweenAnimator.Type.Hide, Step(row, new() { tweenType = TweenType.Move, from3D = Away, to3D = Away, duration = 0f })),
            Sequence(TweenAnimator.Type.Appear, Step(row, new() { tweenType = TweenType.Move, from3D = Away, to3D = Vector3.Zero, duration = AppearSeconds, easeType = EaseType.easeOutCubic })),
            Sequence(
                TweenAnimator.Type.Idle,
                Step(row, new() { tweenType = TweenType.Move, from3D = Vector3.Zero, to3D = Vector3.Zero, duration = 0f }),
                Step(row, new() { from = 1f, duration = 0f }),
                Step(alarm, Fade(0f, 0f, 0f)),
                Step(sweep, Fade(0f, 0f, 0f))),
            Sequence(TweenAnimator.Type.Win, Step(row, new() { easeType = EaseType.animationCurve, curve = Swell, duration = PulseSeconds })),
            Sequence(
                TweenAnimator.Type.Lose,
                Step(row, new() { tweenType = TweenType.Shake, amount = 24f, frequency = 5f, duration = PulseSeconds, easeType = EaseType.linear }),
                Step(alarm, Fade(0.8f, 0f, AlarmGap))),
            new()
            {
                type = TweenAnimator.Type.Custom,
                customType = Complete,
                steps =
                {
                    Step(row, new() { easeType = EaseType.animationCurve, curve = Swell, duration = PulseSeconds }),
                    Step(sweep, new() { tweenType = TweenType.MoveAnchors, fromAnchors = new(0f, 0f, 0.1f, 1f), toAnchors = new(0f, 0f, 1f, 1f), duration = SweepSeconds, easeType = EaseType.easeOutCubic }),
                    Step(sweep, Fade(0.75f, 0f, 2f * SweepSeconds)),
                },
            },
        ],
    };

    private static TweenAnimator.Sequence Sequence(TweenAnimator.Type type, params ReadOnlySpan<TweenAnimator.TweenAnimationStep> steps) => new() { type = type, steps = [.. steps] };

    private static TweenAnimator.TweenAnimationStep Step(UIElement target, TweenAnimationData data) => new() { target = target, data = data };

    /// <summary>
    /// The cubic ease holds the light at first and drops it late: the alarm only goes from 0.8 to
    /// 0.7 in the first half of its 0.5 seconds.
    /// </summary>
    private static TweenAnimationData Fade(float from, float to, float seconds) =>
        new() { tweenType = TweenType.Fade, from = from, to = to, duration = seconds, easeType = EaseType.easeInCubic };
}
