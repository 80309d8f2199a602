using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>
/// Moves its own object, whenever that is switched on or when it is told to. An object can have several, which play and stop together.
/// </summary>
public sealed class TweenAnimation : Component
{
    /// <summary>Plays whenever the object is switched on.</summary>
    public bool playOnEnable = true;

    public TweenAnimationData? data = new();

    private TweenAnimationBase? _tween;

    /// <summary>Seconds.</summary>
    public float DelayedStart
    {
        get => data?.delayedStart ?? 0f;
        set => data?.delayedStart = MathF.Max(0f, value);
    }

    /// <summary>Plays all of the object. Of those of one type only the first puts the object to its start.</summary>
    public void Play()
    {
        foreach (Component component in Object.Components.ToArray())
        {
            if (component is TweenAnimation other) other.PlaySelf(other.IsFirstOfItsType());
        }
    }

    /// <summary>Stops all of the object where they are.</summary>
    public void Stop()
    {
        foreach (Component component in Object.Components.ToArray()) (component as TweenAnimation)?.StopSelf();
    }

    /// <inheritdoc cref="TweenAnimationBase.Play"/>
    public void PlaySelf(bool setInitialValue)
    {
        if (data is null) return;
        _tween?.Stop(setToFinalState: false);
        _tween = data.GetTweenAnimation(Object);
        _tween.Play(setInitialValue);
    }

    public void StopSelf()
    {
        _tween?.Stop(setToFinalState: false);
        _tween = null;
    }

    protected override void OnEnabled()
    {
        // What has switched its object on itself is at work already.
        if (_tween is { SelfActivated: true }) _tween.SelfActivated = false;
        else if (playOnEnable) PlaySelf(IsFirstOfItsType());
    }

    protected override void OnDisabled()
    {
        if (_tween is null) return;
        if (_tween.SelfDeactivated)
        {
            _tween.SelfDeactivated = false;
            return;
        }

        _tween.SelfActivated = false;
        _tween.Stop(setToFinalState: true);
    }

    private bool IsFirstOfItsType()
    {
        for (int i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i] is TweenAnimation other && other.data?.tweenType == data?.tweenType) return other == this;
        }

        return true;
    }
}
