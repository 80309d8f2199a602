namespace Korvalo.Game.Shell.Timing;

/// <summary>Lets all timers tick at the front of each frame, before anybody looks at them.</summary>
public static class TimerManager
{
    private static readonly List<Timer> Timers = [];

    /// <summary>Those of this frame: timers may start and stop others while they tick.</summary>
    private static readonly List<Timer> Ticking = [];

    public static void RegisterTimer(Timer timer) => Timers.Add(timer);

    public static void DeregisterTimer(Timer timer) => Timers.Remove(timer);

    internal static void InsertTimerSystemIntoPlayerLoop()
    {
        Timers.Clear();
        GameWorld.Current.BeforeFrameCalls += UpdateTimers;
    }

    private static void UpdateTimers()
    {
        if (!GameWorld.IsPlaying || Timers.Count == 0) return;
        Ticking.Clear();
        Ticking.AddRange(Timers);
        float frameTime = GameWorld.Current.Clock.FrameTime;
        foreach (Timer timer in Ticking) timer.Tick(frameTime);
    }
}
