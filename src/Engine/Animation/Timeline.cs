using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation;

/// <summary>Calls named operations at set times. Whoever stages the scene says what each name does.</summary>
public sealed class Timeline : Component
{
    /// <summary>What happens when, in any order.</summary>
    public List<TimelineCue> Cues = [];

    /// <summary>Runs on while the game stands still or is slowed.</summary>
    public bool IsInRealTime;

    private readonly Operations _operations = new();
    private TimelineCue[] _order = [];
    private int _next;
    private long _firstFrame;
    private double _time;

    /// <summary>True until the last cue has been called.</summary>
    public bool IsPlaying => _next < _order.Length;

    /// <summary>Says what an operation does, in place of what it did before.</summary>
    public void Bind(string operation, Action act) => _operations.Bind(operation, act);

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
        while (IsPlaying && _order[_next].Time <= _time + 1e-5) _operations.Call(_order[_next++].Operation, this);
    }

    protected internal override void OnDisabled() => Stop();
}
