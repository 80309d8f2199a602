using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>Leads one property of one thing through a chain of states, in game time.</summary>
public sealed class StateTweenSequence
{
    public StateTweenAnimationType OwnType;

    /// <summary>Begins anew after the last state, and so never ends its animator's.</summary>
    public bool IsLooping;

    /// <summary>What is scaled, moved or turned.</summary>
    public Transform? ObjectToAnimate;

    /// <summary>What is faded.</summary>
    public UIElement? CanvasGroupToAnimate;

    public List<StateTweenState> AnimationStates = [];

    private readonly Action<float> _lead;
    private readonly Action _advance;
    private Vector3 _value;
    private int _stateIndex = -1;
    private int? _tweenId;

    public StateTweenSequence()
    {
        _lead = time => _value = AnimationStates[_stateIndex].At(time);
        _advance = OnStateCompleted;
    }

    /// <summary>The one that hears when this has come to its end.</summary>
    internal StateTweenAnimator? OwnAnimator { get; set; }

    private bool IsRunning => _tweenId is not null;

    /// <summary>Goes on to the next state.</summary>
    public void OnStateCompleted()
    {
        // The last value counts, too, whatever comes next.
        AnimateOnUpdate();
        _stateIndex++;
        if (_stateIndex >= AnimationStates.Count)
        {
            if (IsLooping && AnimationStates.Count > 0) _stateIndex = 0;
            else
            {
                ResetAnimatorIndex();
                if (!IsLooping) OwnAnimator?.OnAnimatorStateFinished();
                return;
            }
        }

        GameWorld.Current.Tweens.Cancel(_tweenId);
        _lead(0f);
        _tweenId = GameWorld.Current.Tweens.Run(0f, 1f, AnimationStates[_stateIndex].AnimationTime, _lead).OnComplete(_advance).Id;
    }

    /// <summary>Shows where it is.</summary>
    public void AnimateOnUpdate()
    {
        if (!IsRunning) return;
        switch (OwnType)
        {
            case StateTweenAnimationType.Scale: ObjectToAnimate?.LocalScale = _value; break;
            case StateTweenAnimationType.Position: ObjectToAnimate?.LocalPosition = _value; break;
            case StateTweenAnimationType.Rotation: ObjectToAnimate?.LocalEulerAngles = _value; break;
            case StateTweenAnimationType.CanvasAlpha: CanvasGroupToAnimate?.Alpha = _value.X; break;
        }
    }

    /// <summary>Begins at the first state.</summary>
    public void ResetAnimator()
    {
        ResetAnimatorIndex();
        OnStateCompleted();
    }

    /// <summary>Ends where it is, and stands before its first state again.</summary>
    public void ResetAnimatorIndex()
    {
        GameWorld.Current.Tweens.Cancel(_tweenId);
        _tweenId = null;
        _stateIndex = -1;
    }
}
