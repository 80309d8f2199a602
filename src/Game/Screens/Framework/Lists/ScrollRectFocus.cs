using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>On a scroll view: glides until a certain element is in the middle, as far as the content goes.</summary>
public sealed class ScrollRectFocus : Component
{
    public Curve scrollToGoalCurve = Curve.EaseInOut();

    private float _scrollToGoalDuration = 0.25f;
    private RectTransform? _scrollGoalTarget;
    private float _lerpStartingScrollPosition;
    private float _lerpTime;

    private ScrollView View => (ScrollView)Object;

    private int Axis => View.Axes == ScrollAxes.Vertical ? 1 : 0;

    public void MoveToTargetRectTransform(RectTransform target)
    {
        _lerpTime = 0f;
        _lerpStartingScrollPosition = View.GetCurrentScrollPosition(Axis);
        _scrollGoalTarget = target;
    }

    /// <summary>For glides from now on.</summary>
    public void SetScrollToGoalDuration(float seconds) => _scrollToGoalDuration = seconds;

    public void ForceStopScrolling() => _scrollGoalTarget = null;

    protected override void OnFrame()
    {
        if (_scrollGoalTarget is not { } target) return;

        // The player's hand wins, and what is gone can't be reached.
        if (View.IsDragged || target.Object.IsDestroyed)
        {
            ForceStopScrolling();
            return;
        }

        _lerpTime += World.Clock.UnscaledFrameTime;
        float share = _scrollToGoalDuration > 0f ? MathF.Min(1f, _lerpTime / _scrollToGoalDuration) : 1f;
        if (share >= 1f) ForceStopScrolling();
        View.Stop();
        View.ScrollToCenterUsingLerp(_lerpStartingScrollPosition, scrollToGoalCurve.At(share), target, Axis);
    }
}
