using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>
/// Shows and hides something by one of four lists of movements. An appearance ends in the idle ones and a disappearance in those of
/// hidden things, as soon as its first movement has come to its end.
/// </summary>
public sealed class StateTweenAnimator : Component
{
    public List<StateTweenSequence> ListOfAnimationSequences = [];
    public List<StateTweenSequence> ListOfHiddenAnimationSequences = [];
    public List<StateTweenSequence> ListOfAppearAnimationSequences = [];
    public List<StateTweenSequence> ListOfDisappeaAnimationSequences = [];

    /// <summary>The idle movements begin by themselves.</summary>
    public bool StartsAtStart;

    public StateTweenSequenceState CurrentState;

    /// <summary>Begins a state, anew if it is the present one. What the former one still moved stays where it is.</summary>
    public void ChangeAnimationStateTo(StateTweenSequenceState state)
    {
        foreach (StateTweenSequence sequence in GetCorrectListToAnimateFrom()) sequence.ResetAnimatorIndex();
        CurrentState = state;
        foreach (StateTweenSequence sequence in GetCorrectListToAnimateFrom())
        {
            Begin(sequence);

            // One without any states has ended the state already.
            if (CurrentState != state) return;
        }
    }

    /// <summary>Comes to rest after an appearance or a disappearance.</summary>
    public void OnAnimatorStateFinished()
    {
        if (CurrentState == StateTweenSequenceState.Appear) ChangeAnimationStateTo(StateTweenSequenceState.Idle);
        else if (CurrentState == StateTweenSequenceState.Disappear) ChangeAnimationStateTo(StateTweenSequenceState.IdleHidden);
    }

    public List<StateTweenSequence> GetCorrectListToAnimateFrom()
    {
        switch (CurrentState)
        {
            case StateTweenSequenceState.Idle: return ListOfAnimationSequences;
            case StateTweenSequenceState.IdleHidden: return ListOfHiddenAnimationSequences;
            case StateTweenSequenceState.Appear: return ListOfAppearAnimationSequences;
            case StateTweenSequenceState.Disappear: return ListOfDisappeaAnimationSequences;
            default:
                Log.Error($"UNSUPPORTED TYPE: {CurrentState}", this);
                return [];
        }
    }

    /// <summary>Whoever made it may have let it appear or hide by now. The idle movements must not end that.</summary>
    protected override void OnStart()
    {
        if (!StartsAtStart || CurrentState != StateTweenSequenceState.Idle) return;
        foreach (StateTweenSequence sequence in ListOfAnimationSequences) Begin(sequence);
    }

    /// <summary>After the movements of this frame.</summary>
    protected override void OnLateFrame()
    {
        foreach (StateTweenSequence sequence in GetCorrectListToAnimateFrom()) sequence.AnimateOnUpdate();
    }

    protected override void OnDestroyed()
    {
        ReadOnlySpan<List<StateTweenSequence>> all =
            [ListOfAnimationSequences, ListOfHiddenAnimationSequences, ListOfAppearAnimationSequences, ListOfDisappeaAnimationSequences];
        foreach (List<StateTweenSequence> sequences in all)
        {
            foreach (StateTweenSequence sequence in sequences) sequence.ResetAnimatorIndex();
        }
    }

    private void Begin(StateTweenSequence sequence)
    {
        sequence.OwnAnimator = this;
        sequence.ResetAnimator();
    }
}
