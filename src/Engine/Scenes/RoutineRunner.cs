using System.Collections;

namespace Korvalo.Engine.Scenes;

/// <summary>Resumes all running routines once each frame, in the order in which they were started.</summary>
public sealed class RoutineRunner
{
    private readonly Clock _clock;
    private readonly List<Routine> _routines = [];

    internal RoutineRunner(Clock clock) => _clock = clock;

    /// <summary>Runs a routine up to its first wait. With no owner it lasts as long as the world.</summary>
    public Routine Start(IEnumerator steps, object? owner = null)
    {
        var routine = new Routine(steps, _clock, owner);
        routine.Begin();
        if (!routine.IsDone) _routines.Add(routine);
        return routine;
    }

    internal void ResumeFrame() => Resume(endOfFrame: false);

    internal void ResumeEndOfFrame() => Resume(endOfFrame: true);

    private void Resume(bool endOfFrame)
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++)
        {
            if (_routines[i].WaitsForEndOfFrame == endOfFrame) _routines[i].Resume();
        }

        _routines.RemoveAll(static routine => routine.IsDone);
    }
}
