using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Shell.Timing;

/// <summary>Tells others how time passes. It runs on the game's clock and stands still with it, but goes on while the player is away from the game.</summary>
public abstract class Timer
{
    private static readonly ITimerFormatter DefaultFormatter = new TimerFormatter_DynamicDdHhMmSs();

    private readonly TimeSpan _updateInterval;
    private readonly ITimerFormatter _formatter;
    private TimeSpan _lastUpdate;

    /// <param name="updateInterval">How far the time has to move before it is told again: a second if nothing is said, never with 0 or less.</param>
    protected Timer(TimeSpan duration, TimeSpan? updateInterval = null, ITimerFormatter? formatter = null)
    {
        InitialTime = duration;
        _updateInterval = updateInterval ?? TimeSpan.FromSeconds(1L);
        _formatter = formatter ?? DefaultFormatter;
    }

    public event Action? TimerStart;

    public event Action? TimerStop;

    public event Action? TimerEnd;

    public event Action<TimeSpan>? TimerUpdate;

    /// <summary>The time as text, as often as <see cref="TimerUpdate"/>.</summary>
    public event Action<string>? TimerUpdateString;

    public TimeSpan Time { get; set; }

    public bool IsRunning { get; private set; }

    /// <summary>The time as a share of the initial one.</summary>
    public float Progress => (float)(Time.TotalSeconds / InitialTime.TotalSeconds);

    protected TimeSpan InitialTime { get; set; }

    /// <summary>Begins with the initial time. One that runs already begins anew.</summary>
    public void Start()
    {
        Time = InitialTime;
        if (IsRunning) return;
        IsRunning = true;

        // One that was paused is still registered, and would tick twice a frame.
        TimerManager.DeregisterTimer(this);
        TimerManager.RegisterTimer(this);
        Callbacks.Raise(TimerStart);
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        TimerManager.DeregisterTimer(this);
        Callbacks.Raise(TimerStop);
    }

    public void Pause() => IsRunning = false;

    /// <summary>Goes on after a pause. One that was stopped has to be started.</summary>
    public void Resume() => IsRunning = true;

    public void RemoveAllListeners()
    {
        TimerStart = TimerStop = TimerEnd = null;
        TimerUpdate = null;
        TimerUpdateString = null;
    }

    public virtual void Tick(float frameTime)
    {
        if (_updateInterval <= TimeSpan.Zero || (_lastUpdate - Time).Duration() <= _updateInterval) return;
        Callbacks.Raise(TimerUpdate, Time);
        if (TimerUpdateString is not null) Callbacks.Raise(TimerUpdateString, _formatter.Format(Time));
        _lastUpdate = Time;
    }

    protected void End()
    {
        Callbacks.Raise(TimerEnd);
        Stop();
    }
}
