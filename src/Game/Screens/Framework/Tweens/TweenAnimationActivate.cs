/*
 * Sets the target's own active state once a real-time delay is over; the state found by Play is
 * kept for Reset.
 */
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>Switches something on or off after its delay.</summary>
public sealed class TweenAnimationActivate(TweenAnimationData data, SceneObject target) : TweenAnimationBase(data, target)
{
    private bool _wasActive;

    private bool Activates => Data.action == TweenAnimationData.ActivationType.Activate;

    public override void Play(bool setInitialValue)
    {
        Cancel();
        _wasActive = Target.IsActiveItself;
        if (setInitialValue) (SelfActivated, SelfDeactivated) = (!Activates, Activates);
        Follow(Tweens.Call(Data.delayedStart, OnComplete));
    }

    public override void Reset() => Target.IsActiveItself = _wasActive;

    public override void SetToFinalState() => Target.IsActiveItself = Activates;

    /// <summary>What is on or off already needs nothing more.</summary>
    public override void OnComplete()
    {
        if (Target.IsDestroyed || Target.IsActiveItself == Activates) return;
        (SelfActivated, SelfDeactivated) = (Activates, !Activates);
        // The flags go up before the switch, since it can run the enabling or disabling of a
        // TweenAnimation on the target, which reads them to tell this switch from one made
        // elsewhere.
        SetToFinalState();
        base.OnComplete();
    }
}
