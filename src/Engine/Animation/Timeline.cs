using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation;

/// <summary>Calls named operations at set times. Whoever stages the scene says what each name does.</summary>
public sealed class Timeline : Component
{
    /// <summary>What happens when, in any order.</summary>
    public List<TimelineCue> Cues = [];

    /// <summary>Runs on while the game stands still or is slowed.</summary>
    public bool IsInRealTime;

    private readonly Dictionary<string, Action> _operations = [];
    private TimelineCue[] _order = [];
    private int _next;
    private long _firstFrame;
    private double _time;

    /// <summary>True until the last cue has been called.</summary>
    public bool IsPlaying => _next < _order.Length;

    /// <summary>Says what an operation does, in place of what it did before.</summary>
    public void Bind(string operation, Action act) => _operations[operation] = act;

    /// <summary>Plays from time 0, also if it plays already.</summary>
    public void Play()
    {
        _order = [.. Cues.OrderBy(static cue => cue.Time)];
        _next = 0;
        _time = 0d;
        _firstFrame = World.Clock.FrameCount;
    }

    /// <summary>Ends it where it is. Nothing is called any more.</summary>
    public void Stop() => _next = _order.Length;

    protected internal override void OnFrame()
    {
        if (!IsPlaying) return;
        Clock clock = World.Clock;
        if (clock.FrameCount != _firstFrame) _time += IsInRealTime ? clock.UnscaledFrameTime : clock.FrameTime;
        while (IsPlaying && _order[_next].Time <= _time + 1e-5) Call(_order[_next++].Operation);
    }

    protected internal override void OnDisabled() => Stop();

    private void Call(string operation)
    {
        if (!_operations.TryGetValue(operation, out Action? act))
        {
            Log.Error($"Nobody has said what \"{operation}\" does, so the timeline goes on without it.", this);
            return;
        }

        try
        {
            act();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this, $"\"{operation}\" failed. The timeline goes on.");
        }
    }
}
