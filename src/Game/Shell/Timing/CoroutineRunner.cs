using System.Collections;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Timing;

/// <summary>Runs routines for those who are no component, or whose routines must outlive them and all scenes.</summary>
public static class CoroutineRunner
{
    /// <summary>Runs a routine up to its first wait, and on from there in later frames. Answers nothing where no world runs.</summary>
    public static Routine? Run(IEnumerator routine)
    {
        if (GameWorld.IsEntered) return GameWorld.Current.Routines.Start(routine);
        D.LogWarning("CoroutineRunner is not initialized or has been destroyed. Cannot run coroutine.");
        return null;
    }

    public static void Stop(Routine? routine) => routine?.Stop();

    public static Routine? StopAndRun(Routine? oldRoutine, IEnumerator newRoutine)
    {
        Stop(oldRoutine);
        return Run(newRoutine);
    }

    public static void WaitOneFrame(Action? action) => WaitFrames(action, 1);

    /// <summary>Calls after so many frames; with none to wait for, at once.</summary>
    public static void WaitFrames(Action? action, int count) => Run(CallAfterFrames(action, count));

    /// <summary>Calls after seconds of real time, whatever the game's clock does.</summary>
    public static void WaitSeconds(Action? action, float seconds) => Run(CallAfterSeconds(action, seconds));

    private static IEnumerator CallAfterFrames(Action? action, int count)
    {
        for (int i = 0; i < count; i++) yield return null;
        action?.Invoke();
    }

    private static IEnumerator CallAfterSeconds(Action? action, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        action?.Invoke();
    }
}
