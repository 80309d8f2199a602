using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Garage;

/// <summary>A number that sinks and comes up again as another one.</summary>
public sealed class DipSwap : Label
{
    private const float Seconds = 0.5f;

    private readonly Action<float> _pose;
    private Vector2 _atRest;
    private int _after;
    private Action? _swapped;
    private int? _tweenId;

    public DipSwap(in TextStyle style)
        : base("", style)
    {
        Place = Place.Centre();
        _pose = Pose;
    }

    /// <param name="delay">Seconds for which the old number is seen.</param>
    /// <param name="swapped">Called when the new one comes up.</param>
    public void Swap(int before, int after, float delay, Action? swapped)
    {
        Finish();
        (_atRest, _after, _swapped) = (Rect.AnchoredPosition, after, swapped);
        Write($"{before}");
        _tweenId = World!.Tweens.Run(0f, 1f, Seconds, _pose).After(delay).InRealTime().OnComplete(Finish).Id;
    }

    protected override void OnDisabled() => Finish();

    /// <summary>It falls quickly and comes up with a little too much of it.</summary>
    private void Pose(float time)
    {
        bool isDown = time >= 0.5f;
        float depth = isDown ? 1f - Easing.EaseOutBack.At((time - 0.5f) * 2f) : Easing.EaseInCubic.At(time * 2f);
        Rect.AnchoredPosition = _atRest - new Vector2(0f, depth * Style.Size * 1.25f);
        if (isDown) Change();
    }

    private void Change()
    {
        if (_swapped is not { } swapped) return;
        _swapped = null;
        Write($"{_after}");
        swapped();
    }

    private void Finish()
    {
        if (_tweenId is null) return;
        World?.Tweens.Cancel(_tweenId);
        _tweenId = null;
        Rect.AnchoredPosition = _atRest;
        _swapped = null;
        Write($"{_after}");
    }
}
