using Korvalo.Engine.Animation;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>A movement at work. It runs in real time, so also while the game is paused.</summary>
public abstract class TweenAnimationBase(TweenAnimationData data, SceneObject target)
{
    private int? _id;

    /// <summary>It has just switched its target on itself.</summary>
    public bool SelfActivated { get; set; }

    /// <summary>It has just switched its target off itself.</summary>
    public bool SelfDeactivated { get; set; }

    protected bool IsRunning => _id is not null;

    protected static TweenRunner Tweens => GameWorld.Current.Tweens;

    protected TweenAnimationData Data => data;

    protected SceneObject Target => target;

    /// <param name="setInitialValue">Puts the target to the start at once, instead of when the delay is over.</param>
    public abstract void Play(bool setInitialValue);

    /// <summary>Makes the target what it was before.</summary>
    public abstract void Reset();

    public abstract void SetToFinalState();

    /// <param name="setToFinalState">Jumps to the end and does what is to be done there.</param>
    public virtual void Stop(bool setToFinalState)
    {
        Cancel();
        if (!setToFinalState || target.IsDestroyed) return;
        SetToFinalState();
        OnComplete();
    }

    public virtual void OnComplete()
    {
        SelfActivated = false;
        _id = null;
        Note("completed");
        switch (data.onCompleteBehaviour)
        {
            case TweenAnimationData.OnCompleteBehaviour.Disable: target.IsActiveItself = false; break;
            case TweenAnimationData.OnCompleteBehaviour.Destroy: target.Destroy(); break;
            case TweenAnimationData.OnCompleteBehaviour.Reset: Reset(); break;
            case TweenAnimationData.OnCompleteBehaviour.InvokeEvent: Callbacks.Raise(data.onCompleteEvent, target); break;
        }
    }

    protected void Cancel()
    {
        Tweens.Cancel(_id);
        _id = null;
    }

    /// <summary>Lets a tween run to the completion of this movement.</summary>
    protected void Follow(Tween tween) => _id = tween.InRealTime().OnComplete(OnComplete).Id;

    /// <summary>Gives a tween the delay and the loops of this movement.</summary>
    protected Tween Arrange(Tween tween)
    {
        LoopStyle style = data.loopingType == TweenAnimationData.LoopingType.PingPong ? LoopStyle.PingPong : LoopStyle.Restart;
        tween.After(data.delayedStart).Loop(data.loops, style);
        return data.activateOnStart ? tween.OnStart(Activate) : tween;
    }

    protected void Note(string what)
    {
        if (data.debug) D.Log($"{data.tweenType} on {target.Name}: {what}", target);
    }

    private void Activate()
    {
        if (target.IsDestroyed) return;
        SelfActivated = true;
        target.IsActiveItself = true;
    }
}
