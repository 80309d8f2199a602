namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>How present something is, which says what a <see cref="StateTweenAnimator"/> plays.</summary>
public enum StateTweenSequenceState
{
    Idle = 0,
    IdleHidden = 1,
    Appear = 2,
    Disappear = 3,
}
