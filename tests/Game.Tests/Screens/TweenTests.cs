/*
 * Checks the tweens on one shape, first singly and then in the sequences of a TweenAnimator. Make
 * builds linear tweens of one second, so the expected values can be worked out from the time that
 * has passed. Tests play a tween, let the game run and read the shape. They also cover what
 * happens when a tween is reset or stopped, or when its shape is switched off.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Tweens;
using static Korvalo.Game.Screens.Framework.Tweens.TweenAnimationData;

namespace Korvalo.Game.Tests.Screens;

public sealed class TweenTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Shape _shape = new() { Place = Place.BottomLeft(10f, 20f, 100f, 100f) };

    public TweenTests() => _game.Scene.Add(new Canvas { Children = { _shape } });

    public void Dispose() => _game.Dispose();

    /// <summary>A movement of a second, and what of the shape tells how far it is: at its half, at its end, and after a reset.</summary>
    public static TheoryData<TweenAnimationData, Func<Shape, float>, float, float, float> Movements => new()
    {
        { Make(TweenType.Scale), static shape => shape.Rect.LocalScale.Y, 0.5f, 1f, 1f },
        { Make(TweenType.Scale, static data => (data.use3D, data.to3D) = (true, new Vector3(1f, 4f, 1f))), static shape => shape.Rect.LocalScale.Y, 2f, 4f, 1f },
        { Make(TweenType.Fade, static data => (data.from, data.to) = (0.8f, 0f)), static shape => shape.Alpha, 0.4f, 0f, 1f },
        { Make(TweenType.Color, static data => data.gradient = Gradient.Between(Colour.Black, new Colour(0.6f, 1f, 1f))), static shape => shape.Colour.R, 0.3f, 0.6f, 1f },
        { Make(TweenType.Rotate, static data => data.to3D = new Vector3(0f, 0f, 90f)), static shape => shape.Rect.LocalEulerAngles.Z, 45f, 90f, 0f },
        { Make(TweenType.Move, static data => data.to3D = new Vector3(0f, 50f, 0f)), static shape => shape.Rect.AnchoredPosition.Y, 25f, 50f, 20f },
        { Make(TweenType.Move, static data => (data.moveAbsolute, data.to3D) = (false, new Vector3(0f, 50f, 0f))), static shape => shape.Rect.AnchoredPosition.Y, 45f, 70f, 20f },
        { Make(TweenType.MoveAnchors, static data => data.toAnchors = new Anchors(0f, 0f, 1f, 0.5f)), static shape => shape.Rect.Size.Y, 270f, 540f, 0f },
        { Make(TweenType.Scale, static data => (data.easeType, data.curve) = (EaseType.animationCurve, Curve.Linear(0.2f, 2f, 1f, 6f))), static shape => shape.Rect.LocalScale.Y, 4f, 6f, 1f },
        { Make(TweenType.Scale, static data => (data.loopingType, data.to) = (LoopingType.PingPong, 3f)), static shape => shape.Rect.LocalScale.Y, 1.5f, 3f, 1f },
    };

    /// <summary>
    /// Two rows need working out. The curve has keys from 0.2 to 1, and the tween is stretched over
    /// that span: half way is 0.6, where the line from 2 to 6 has reached 4. A move that is not
    /// absolute adds to the shape's own height of 20, giving 45 and 70, while an absolute one runs
    /// from 0 to 50 and gives 25 at its half.
    /// </summary>
    [Theory]
    [MemberData(nameof(Movements))]
    public void MovementsLeadTheirTargetAndCanBeTakenBack(TweenAnimationData data, Func<Shape, float> read, float half, float end, float before)
    {
        // The game's clock stands still, so these tweens have to run on unscaled time, as menus
        // over a paused game need.
        _game.World.Clock.Scale = 0f;
        TweenAnimationBase tween = data.GetTweenAnimation(_shape);
        tween.Play(setInitialValue: false);
        _game.RunSeconds(0.5f);
        Assert.Equal(half, read(_shape), 0.01f);
        // Together 1.05 seconds, just past the duration, so the end value has to be held.
        _game.RunSeconds(0.55f);
        Assert.Equal(end, read(_shape), 0.01f);
        // Reset gives back what the shape had and not where the tween started: the fade begins at
        // 0.8 but returns to 1.
        tween.Reset();
        Assert.Equal(before, read(_shape), 0.01f);
    }

    [Fact]
    public void AShakeAlwaysEndsWhereItBegan()
    {
        TweenAnimationBase tween = Make(TweenType.Shake, static data => (data.amount, data.frequency) = (40f, 8f)).GetTweenAnimation(_shape);
        Vector2 place = _shape.Rect.AnchoredPosition;
        tween.Play(setInitialValue: true);
        _game.RunSeconds(0.4f);
        Assert.NotEqual(place, _shape.Rect.AnchoredPosition);
        // Stopped in the middle and without going to a final state, the shape must be back at
        // exactly its old place.
        tween.Stop(setToFinalState: false);
        Assert.Equal(place, _shape.Rect.AnchoredPosition);
    }

    [Fact]
    public void SequencesFollowEachOtherAndEndWithTheirWidget()
    {
        int ends = 0;
        // With loops at -1 this tween does not end by itself, so its event can come only from
        // being ended from outside.
        TweenAnimationData idle = Make(TweenType.Scale, data =>
        {
            (data.to, data.loops, data.onCompleteBehaviour, data.onCompleteEvent) = (5f, -1, OnCompleteBehaviour.InvokeEvent, () => ends++);
        });
        var animator = new TweenAnimator
        {
            sequences =
            [
                new() { type = TweenAnimator.Type.Appear, playOnEnable = true, playOnComplete = TweenAnimator.Type.Custom, playOnCompleteCustomType = "Rest", steps = { Step(Make(TweenType.Fade)), new() } },
                new() { type = TweenAnimator.Type.Custom, customType = "Rest", steps = { Step(idle) } },
                new() { type = TweenAnimator.Type.Hide, steps = { Step(Make(TweenType.Scale, static data => (data.delayedStart, data.duration, data.loops, data.loopingType) = (0.5f, 0.25f, 2, LoopingType.PingPong))) } },
            ],
        };
        _shape.Components.Add(animator);
        // The empty step adds nothing to the one second of Appear, the delay and loops of Hide are
        // counted in, and a type without a sequence lasts 0.
        Assert.Equal((1f, 1.5f, 0f), (animator.GetDuration(TweenAnimator.Type.Appear), animator.GetDuration(TweenAnimator.Type.Hide), animator.GetDuration(TweenAnimator.Type.Win)));

        // No frame has run yet: adding the animator already sets the start value of the fade, so
        // the shape does not flash up.
        Assert.Equal(0f, _shape.Alpha);
        // The fade takes the first second and then calls Rest, which is about 0.6 seconds into its
        // way to 5.
        _game.RunSeconds(1.6f);
        Assert.Equal((1f, true), (_shape.Alpha, _shape.Rect.LocalScale.X is > 1f and < 5f));
        // Switching the shape off ends the endless tween at its final value and raises its event
        // once; nothing may move it afterwards.
        _shape.IsActiveItself = false;
        Assert.Equal((5f, 1), (_shape.Rect.LocalScale.X, ends));
        _game.RunSeconds(2f);
        Assert.Equal(5f, _shape.Rect.LocalScale.X);
    }

    [Fact]
    public void AnObjectCanSwitchItselfOnAndOff()
    {
        var appear = new TweenAnimation { data = Make(TweenType.Scale, static data => data.delayedStart = 0.5f) };
        _shape.Components.Add(appear);
        _game.RunFrames();
        _shape.IsActiveItself = false;
        // Switched off before its delay was over, the tween still leaves the shape at its final
        // scale.
        Assert.Equal(1f, _shape.Rect.LocalScale.X);

        // Played on an inactive object, it waits out its delay of 0.5 seconds and then switches
        // the object on. After 1.1 seconds it has run for 0.6, hence a scale near 0.6.
        appear.Play();
        _game.RunSeconds(0.4f);
        Assert.False(_shape.IsActive);
        _game.RunSeconds(0.7f);
        Assert.Equal((true, true), (_shape.IsActive, _shape.Rect.LocalScale.X is > 0.4f and < 0.8f));
    }

    /// <summary>
    /// The settings given by the caller are applied last, so they replace the defaults of one
    /// second and linear easing.
    /// </summary>
    private static TweenAnimationData Make(TweenType type, Action<TweenAnimationData>? set = null)
    {
        var data = new TweenAnimationData { tweenType = type, duration = 1f, easeType = EaseType.linear };
        set?.Invoke(data);
        return data;
    }

    private TweenAnimator.TweenAnimationStep Step(TweenAnimationData data) => new() { target = _shape, data = data };
}
