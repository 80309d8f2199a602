using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Animation;

/// <summary>
/// A tween or delayed call that has just been made, to say more about it. Later on its <see cref="Id"/> is all one needs.
/// Once it has ended, these calls do nothing.
/// </summary>
public readonly struct Tween
{
    private readonly TweenState _state;

    internal Tween(TweenState state)
    {
        _state = state;
        Id = state.Id;
    }

    /// <summary>Above 0 and never given to another one.</summary>
    public int Id { get; }

    /// <summary>Still the one that the state was made for, and not over.</summary>
    private bool IsRunning => _state is { IsOver: false } && _state.Id == Id;

    public Tween With(Easing easing)
    {
        if (IsRunning) _state.Easing = easing;
        return this;
    }

    /// <summary>Lets a curve from time 0 to 1 say how far the way is covered. Without a curve it runs evenly.</summary>
    public Tween With(Curve? curve)
    {
        if (IsRunning) _state.Curve = curve;
        return this;
    }

    /// <summary>Waits so many seconds before it starts.</summary>
    public Tween After(float seconds)
    {
        if (IsRunning) _state.Delay = MathF.Max(0f, seconds);
        return this;
    }

    /// <summary>Runs so many times; 0 is once like 1, and below 0 it never ends.</summary>
    public Tween Loop(int count, LoopStyle style = LoopStyle.Restart)
    {
        if (!IsRunning) return this;
        _state.IsEndless = count < 0;
        _state.Legs = count > 0 && style == LoopStyle.PingPong ? count * 2L : Math.Max(1, count);
        _state.TurnsBack = count != 0 && style == LoopStyle.PingPong;
        return this;
    }

    /// <summary>Runs on while the game stands still or is slowed.</summary>
    public Tween InRealTime(bool isInRealTime = true)
    {
        if (IsRunning) _state.IsInRealTime = isInRealTime;
        return this;
    }

    /// <summary>Calls back when it really starts, after its delay and before its first value.</summary>
    public Tween OnStart(Action callback)
    {
        if (IsRunning) _state.Started = callback;
        return this;
    }

    /// <summary>Calls back once it has run to its end.</summary>
    public Tween OnComplete(Action callback)
    {
        if (IsRunning) _state.Completed = callback;
        return this;
    }
}
