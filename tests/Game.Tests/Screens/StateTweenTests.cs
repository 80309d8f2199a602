/*
 * Checks how StateTweenAnimator moves between appearing, idling, disappearing and being hidden,
 * and how UIViewAnimationEnabler lets a view's elements appear in turn. The constructor puts one
 * animator on one shape. The tests fill its lists of sequences, change its state and read the
 * shape's scale, alpha or rotation after some time. The first sequence of a list decides when the
 * state is over; the others run beside it.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Tweens;

namespace Korvalo.Game.Tests.Screens;

public sealed class StateTweenTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Shape _shape = new() { Place = Place.BottomLeft(10f, 20f, 100f, 100f) };
    private readonly StateTweenAnimator _animator = new();

    public StateTweenTests()
    {
        _shape.Components.Add(_animator);
        _game.Scene.Add(new Canvas { Children = { _shape } });
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnAppearanceComesToRestWithItsFirstMovement()
    {
        // The leading scale takes 0.2 + 0.2 = 0.4 seconds, while the fade beside it would need a
        // whole one.
        _animator.ListOfAppearAnimationSequences = [Leading(StateTweenAnimationType.Scale, Leg(0f, 1f, 0.2f), Leg(1f, 3f, 0.2f)), Fade(0f, 1f, 1f)];
        _animator.ListOfAnimationSequences = [Turn(isLooping: true), Leading(StateTweenAnimationType.Position, Leg(0f, 0f, 0.05f))];

        // It appears as soon as it is made, before it could begin to idle.
        _animator.StartsAtStart = true;
        _animator.ChangeAnimationStateTo(StateTweenSequenceState.Appear);
        _game.RunSeconds(0.1f);
        // Halfway through the first leg the scale is about 0.5.
        Assert.InRange(_shape.Rect.LocalScale.X, 0.3f, 0.7f);
        _game.RunSeconds(0.4f);
        // Half a second in, the leader is done and the state is Idle, with the scale at the end of
        // its second leg.
        Assert.Equal((StateTweenSequenceState.Idle, 3f), (_animator.CurrentState, _shape.Rect.LocalScale.X));

        // What was not ready yet stays where it was, and the game's time moves all of it.
        float alpha = _shape.Alpha;
        _game.RunSeconds(1f);
        // The fade was cut off about halfway by the change to Idle and must not creep on during
        // this second.
        Assert.Equal((alpha, StateTweenSequenceState.Idle), (_shape.Alpha, _animator.CurrentState));
        float turn = _shape.Rect.LocalEulerAngles.Z;
        _game.World.Clock.Scale = 0f;
        _game.RunSeconds(0.1f);
        Assert.Equal(turn, _shape.Rect.LocalEulerAngles.Z, 0.01f);
    }

    /// <summary>Once they went on in secret, and a disappearance that was called off still hid the thing.</summary>
    [Fact]
    public void WhatWasCalledOffHasNoSay()
    {
        _animator.ListOfDisappeaAnimationSequences = [Fade(1f, 0f, 0.3f)];
        _animator.ListOfAppearAnimationSequences = [Fade(0f, 1f, 1f)];
        _animator.ChangeAnimationStateTo(StateTweenSequenceState.Disappear);
        // The disappearance has 0.1 seconds left here. If it still ran, it would end during the
        // next wait and change both the state and the alpha.
        _game.RunSeconds(0.2f);
        _animator.ChangeAnimationStateTo(StateTweenSequenceState.Appear);
        _game.RunSeconds(0.5f);
        Assert.Equal(StateTweenSequenceState.Appear, _animator.CurrentState);
        Assert.InRange(_shape.Alpha, 0.45f, 0.55f);

        // The same again begins anew, and once.
        _animator.ChangeAnimationStateTo(StateTweenSequenceState.Appear);
        // The first appearance would have ended after one second, and 1.2 have gone by. That the
        // state is still Appear shows that it began again, with alpha now near 0.7.
        _game.RunSeconds(0.7f);
        Assert.Equal(StateTweenSequenceState.Appear, _animator.CurrentState);
        // An empty sequence leads, so the state is over almost at once and the fade behind it
        // hardly gets to run. The alpha therefore stays near 0.7.
        _animator.ListOfDisappeaAnimationSequences = [new StateTweenSequence(), Fade(1f, 0f, 0.3f)];
        _animator.ChangeAnimationStateTo(StateTweenSequenceState.Disappear);
        _game.RunSeconds(0.2f);
        Assert.Equal(StateTweenSequenceState.IdleHidden, _animator.CurrentState);
        Assert.InRange(_shape.Alpha, 0.6f, 0.75f);
    }

    [Fact]
    public void ElementsOfAViewAppearOneAfterAnother()
    {
        Shape[] buttons = [.. Enumerable.Range(0, 4).Select(static _ => MakeButton())];
        // A button that is switched off takes no turn, so the others appear at 0, 0.1 and 0.2
        // seconds without a gap for it.
        buttons[1].IsActiveItself = false;
        _animator.ListOfAppearAnimationSequences = [Fade(0f, 1f, 0.05f)];
        _animator.ListOfHiddenAnimationSequences = [Fade(0f, 0f, 0f)];
        var enabler = new UIViewAnimationEnabler
        {
            NormalAnimators = [.. buttons.Select(static button => button.Get<TweenAnimator>()!)],
            StateTweenAnimators = [_animator],
            AnimationNormalAppearDelay = 0.1f,
        };
        // The game's time stands still, so the delays between the elements must run on real time.
        _game.World.Clock.Scale = 0f;
        _game.Scene.Add(new Canvas { Components = { enabler }, Children = { buttons } });
        _game.RunFrames(2);
        Assert.Equal("1 0 0", Seen());
        _game.RunSeconds(0.1f);
        Assert.Equal("1 1 0", Seen());
        _game.RunSeconds(0.1f);
        Assert.Equal("1 1 1", Seen());
        Assert.Equal(StateTweenSequenceState.Appear, _animator.CurrentState);

        enabler.Hide();
        _game.RunFrames(2);
        Assert.Equal("0 0 0", Seen());

        // A screen lets its elements appear while it is being switched on, before they are.
        buttons[1].Alpha = 0f;
        enabler.OtherAnimators = [buttons[1].Get<TweenAnimator>()!];
        // The order matters here: the animators are told to appear while the button is still off,
        // and the button must show in full once it is on.
        enabler.HideAndAppearAnimators();
        buttons[1].IsActiveItself = true;
        _game.RunFrames();
        Assert.Equal(1f, buttons[1].Alpha);

        // The second button is left out, as it is off for the first part of the test and is
        // checked by itself at the end.
        string Seen() => $"{buttons[0].Alpha:0} {buttons[2].Alpha:0} {buttons[3].Alpha:0}";
    }

    private static StateTweenState Leg(float from, float to, float seconds) => new() { SingleValueStart = from, SingleValueEnd = to, AnimationTime = seconds };

    private static Shape MakeButton()
    {
        var button = new Shape();
        // Both fades take no time, so the alpha is either 0 or 1 and shows whether a button has
        // had its turn.
        button.Components.Add(new TweenAnimator { sequences = [Make(TweenAnimator.Type.Appear, 1f), Make(TweenAnimator.Type.Hide, 0f)] });
        return button;

        TweenAnimator.Sequence Make(TweenAnimator.Type type, float alpha) => new()
        {
            type = type,
            steps = { new() { target = button, data = new TweenAnimationData { tweenType = TweenAnimationData.TweenType.Fade, from = alpha, to = alpha, duration = 0f } } },
        };
    }

    private StateTweenSequence Fade(float from, float to, float seconds) => Leading(StateTweenAnimationType.CanvasAlpha, Leg(from, to, seconds));

    private StateTweenSequence Turn(bool isLooping)
    {
        // 90 degrees about Z in half a second; looping, it never comes to rest, so a standstill
        // shows that time has stopped.
        StateTweenSequence sequence = Leading(StateTweenAnimationType.Rotation, new StateTweenState { SeperateAxises = true, EndVector = new Vector3(0f, 0f, 90f), AnimationTime = 0.5f });
        sequence.IsLooping = isLooping;
        return sequence;
    }

    /// <summary>
    /// Both targets are the shape, so the same helper serves movements of its transform as well as
    /// its alpha. The states run one after another in the order given.
    /// </summary>
    private StateTweenSequence Leading(StateTweenAnimationType type, params StateTweenState[] states) =>
        new() { OwnType = type, ObjectToAnimate = _shape.Transform, CanvasGroupToAnimate = _shape, AnimationStates = [.. states] };
}
