using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation;

/// <summary>
/// Moves values over time and makes delayed calls, once each frame after the frame calls and routines.
/// What was made earlier in a frame shows its first value in that same frame; what a callback makes waits for the next.
/// </summary>
public sealed class TweenRunner(Clock clock)
{
    private readonly List<TweenState> _running = [];
    private readonly Stack<TweenState> _idle = [];
    private int _lastId;

    public Clock Clock { get; } = clock;

    /// <summary>Leads a number from one value to another. With no time to spend it is at its end at the next update.</summary>
    public Tween Run(float from, float to, float seconds, Action<float> set)
    {
        TweenState state = Begin(seconds);
        state.Lead(set, from, to);
        return new Tween(state);
    }

    /// <summary>Leads a point or direction from one value to another.</summary>
    public Tween Run(Vector3 from, Vector3 to, float seconds, Action<Vector3> set)
    {
        TweenState state = Begin(seconds);
        state.Lead(set, from, to);
        return new Tween(state);
    }

    /// <summary>Leads a colour from one to another.</summary>
    public Tween Run(Colour from, Colour to, float seconds, Action<Colour> set)
    {
        TweenState state = Begin(seconds);
        state.Lead(set, from, to);
        return new Tween(state);
    }

    /// <summary>Calls back once, after so many seconds.</summary>
    public Tween Call(float seconds, Action callback) => new Tween(Begin(seconds)).OnComplete(callback);

    /// <summary>Waiting or running.</summary>
    public bool IsRunning(int? id) => Find(id) is not null;

    /// <summary>
    /// Ends a tween or delayed call where it is: its value stays and nothing calls back any more.
    /// Ids of those that have ended, or none at all, are welcome.
    /// </summary>
    /// <param name="completes">Makes the call at its end all the same.</param>
    public void Cancel(int? id, bool completes = false)
    {
        if (Find(id) is not { } state) return;
        state.IsOver = true;
        if (completes) state.Completed?.Invoke();
    }

    internal void Update()
    {
        int count = _running.Count;
        for (int i = 0; i < count; i++)
        {
            if (!_running[i].IsOver) Advance(_running[i]);
        }

        Release();
    }

    private TweenState Begin(float seconds)
    {
        if (!_idle.TryPop(out TweenState? state)) state = new TweenState();
        state.Begin(++_lastId, Clock.FrameCount, seconds);
        _running.Add(state);
        return state;
    }

    private void Advance(TweenState state)
    {
        float seconds = state.IsInRealTime ? Clock.UnscaledFrameTime : Clock.FrameTime;
        try
        {
            state.Advance(state.FirstFrame == Clock.FrameCount ? 0f : seconds);
        }
        catch (Exception exception)
        {
            state.IsOver = true;
            Log.Exception(exception, state.Callback?.Method.DeclaringType?.FullName, "A tween's callback failed, so the tween ends here.");
        }
    }

    /// <summary>Keeps the others in order, which is that of their ids.</summary>
    private void Release()
    {
        int kept = 0;
        for (int i = 0; i < _running.Count; i++)
        {
            TweenState state = _running[i];
            if (!state.IsOver)
            {
                _running[kept++] = state;
                continue;
            }

            state.Clear();
            _idle.Push(state);
        }

        _running.RemoveRange(kept, _running.Count - kept);
    }

    private TweenState? Find(int? id)
    {
        int low = 0;
        int high = _running.Count - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2;
            TweenState state = _running[middle];
            if (state.Id == id) return state.IsOver ? null : state;
            if (state.Id < id) low = middle + 1;
            else high = middle - 1;
        }

        return null;
    }
}
