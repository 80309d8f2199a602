using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>A movement that leads one value of its target.</summary>
public abstract class TweenAnimationOf<T>(TweenAnimationData data, SceneObject target) : TweenAnimationBase(data, target)
    where T : struct
{
    private T _final;

    /// <summary>The target's own value.</summary>
    protected abstract T Value { get; set; }

    /// <summary>What the target's value was when this was played.</summary>
    protected T Initial { get; private set; }

    /// <summary>The curve whose keys say how long it lasts; none for types that no curve can lead.</summary>
    protected virtual Curve? Guide => null;

    public override void Play(bool setInitialValue)
    {
        Cancel();
        Initial = Value;
        bool isCurved = Data.easeType == EaseType.animationCurve && Guide is not null;
        float start = isCurved ? Guide!.StartTime : 0f;
        float end = isCurved ? Guide!.EndTime : 1f;
        Func<float, T> show = isCurved ? Follow : Between;
        if (setInitialValue) Set(show(start));
        _final = show(end);

        Tween tween = Tweens.Run(start, end, isCurved ? end : Data.duration, place => Set(show(place)));
        Follow(Arrange(isCurved ? tween : tween.With(Data.easeType.ToEasing())));
    }

    public override void Reset() => Value = Initial;

    public override void SetToFinalState() => Value = Data.loopingType == TweenAnimationData.LoopingType.PingPong ? Initial : _final;

    /// <summary>The value at a place from 0 to 1; some easings lead a little beyond.</summary>
    protected abstract T Between(float place);

    /// <summary>The value that the curves give at a time.</summary>
    protected virtual T Follow(float time) => Between(time);

    private void Set(T value)
    {
        if (Target.IsDestroyed)
        {
            Cancel();
            return;
        }

        Value = value;
        if (Data.debug) Note($"{value}");
    }
}
