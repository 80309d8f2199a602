using Korvalo.Engine;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Timing;

/// <summary>Lets all timers tick at the front of each frame, before anybody looks at them.</summary>
public static class TimerManager
{
    private static readonly List<Timer> Timers = [];

    /// <summary>Those of this frame: timers may start and stop others while they tick.</summary>
    private static readonly List<Timer> Ticking = [];

    /// <summary>No frame takes so long: the computer has slept, or the window was minimised.</summary>
    private static readonly TimeSpan Absence = TimeSpan.FromSeconds(1L);

    private static DateTime _lastFrameAt;

    public static void RegisterTimer(Timer timer) => Timers.Add(timer);

    public static void DeregisterTimer(Timer timer) => Timers.Remove(timer);

    internal static void InsertTimerSystemIntoPlayerLoop()
    {
        Timers.Clear();
        World world = GameWorld.Current;
        _lastFrameAt = DateTime.UtcNow;
        world.BeforeFrameCalls += () => UpdateTimers(GetSecondsAway(world.Clock) ?? world.Clock.FrameTime);
    }

    /// <summary>A phone may lie in a pocket for hours, and no event or season waits for that.</summary>
    private static float? GetSecondsAway(Clock clock)
    {
        DateTime now = DateTime.UtcNow;
        TimeSpan sinceLast = now - _lastFrameAt;
        _lastFrameAt = now;
        return clock.IsStepped || sinceLast < Absence ? null : (float)sinceLast.TotalSeconds;
    }

    private static void UpdateTimers(float seconds)
    {
        if (!GameWorld.IsPlaying || Timers.Count == 0) return;
        Ticking.Clear();
        Ticking.AddRange(Timers);
        foreach (Timer timer in Ticking) timer.Tick(seconds);
    }
}
