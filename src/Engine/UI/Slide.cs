using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>A number of an element that slides to its goal, whether the game stands still or not.</summary>
internal sealed class Slide
{
    private readonly UIElement _owner;
    private readonly Action<float> _set;
    private int? _tween;

    /// <param name="changed">Hears of each new value.</param>
    public Slide(UIElement owner, Action? changed = null)
    {
        _owner = owner;
        _set = value =>
        {
            Value = value;
            changed?.Invoke();
        };
    }

    public float Value { get; private set; }

    public float Goal { get; private set; }

    public void To(float goal, float seconds, Easing easing)
    {
        if (Goal == goal) return;
        Goal = goal;
        if (!_owner.IsActive)
        {
            Jump(goal);
            return;
        }

        World world = _owner.World!;
        world.Tweens.Cancel(_tween);
        _tween = world.Tweens.Run(Value, goal, seconds, _set).With(easing).InRealTime().Id;
    }

    public void Jump(float value)
    {
        _owner.World?.Tweens.Cancel(_tween);
        Goal = value;
        _set(value);
    }
}
