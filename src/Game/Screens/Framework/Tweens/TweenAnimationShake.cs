/*
 * Moves the target about the local position found by Play, with smooth noise in X and Y, and puts
 * it back on stopping or completing.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>Shakes something about its place, where it always ends.</summary>
public sealed class TweenAnimationShake(TweenAnimationData data, SceneObject target) : TweenAnimationOf<Vector3>(data, target)
{
    protected override Vector3 Value
    {
        get => Target.Transform.LocalPosition;
        set => Target.Transform.LocalPosition = value;
    }

    public override void Play(bool setInitialValue)
    {
        // Its place must be the one that the layout means it to have.
        (Target as UIElement)?.LayoutNow();
        base.Play(setInitialValue: false);
    }

    public override void SetToFinalState() => Reset();

    public override void Stop(bool setToFinalState)
    {
        // This comes before the base call, which clears the running state; when nothing runs, the
        // place kept may be out of date.
        if (IsRunning && !Target.IsDestroyed) Reset();
        base.Stop(setToFinalState);
    }

    public override void OnComplete()
    {
        if (!Target.IsDestroyed) Reset();
        base.OnComplete();
    }

    protected override Vector3 Between(float place)
    {
        float time = MathF.Tau * Data.frequency * Data.duration * place;
        // Noise is centred by taking off half: 0.75 with an amount of 10 moves it by 2.5.
        return Initial + new Vector3(Noise.Perlin(0f, time) - 0.5f, Noise.Perlin(1f, time) - 0.5f, 0f) * Data.amount;
    }
}
