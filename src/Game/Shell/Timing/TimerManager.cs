using Korvalo.Engine;

namespace Korvalo.Game.Shell.Timing;

/// <summary>Lets all timers tick at the front of each frame, before anybody looks at them.</summary>
public static class TimerManager
{
    private static readonly List<Timer> Timers = [];

    /// <summary>Those of this frame: timers may start and stop others while they tick.</summary>
    private static readonly List<Timer> Ticking = [];

    private static DateTime _pausedAt;

    public static void RegisterTimer(Timer timer) => Timers.Add(timer);

    public static void DeregisterTimer(Timer timer) => Timers.Remove(timer);

    internal static void InsertTimerSystemIntoPlayerLoop()
    {
        Timers.Clear();
        World world = GameWorld.Current;
        world.BeforeFrameCalls += () => UpdateTimers(world.Clock.FrameTime);

        // A phone may lie in a pocket for hours, and no event or season waits for that.
        world.Application.Paused += static () => _pausedAt = DateTime.UtcNow;
        world.Application.Resumed += static () => UpdateTimers(MathF.Max(0f, (float)(DateTime.UtcNow - _pausedAt).TotalSeconds));
    }

    private static void UpdateTimers(float seconds)
    {
        if (!GameWorld.IsPlaying || Timers.Count == 0) return;
        Ticking.Clear();
        Ticking.AddRange(Timers);
        foreach (Timer timer in Ticking) timer.Tick(seconds);
    }
}
