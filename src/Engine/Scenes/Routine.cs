using System.Collections;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Scenes;

/// <summary>
/// Steps spread over frames: an iterator that yields null for the next frame, a <see cref="Wait"/>,
/// or an operation (another routine, too) to wait for.
/// </summary>
public sealed class Routine : IOperation
{
    private readonly IEnumerator _steps;
    private readonly Clock _clock;
    private readonly object? _owner;
    private Wait? _wait;
    private double _waitEnd;
    private IOperation? _awaited;

    internal Routine(IEnumerator steps, Clock clock, object? owner)
    {
        _steps = steps;
        _clock = clock;
        _owner = owner;
    }

    public bool IsDone { get; private set; }

    internal bool WaitsForEndOfFrame => _wait?.Kind == WaitKind.EndOfFrame;

    /// <summary>Ends it where it is. What it waited for goes on.</summary>
    public void Stop() => IsDone = true;

    /// <summary>Goes on to the next wait, unless the present one is not over.</summary>
    internal void Resume()
    {
        if (IsDone) return;

        try
        {
            if (_awaited is { IsDone: false } || _wait?.IsOver(_clock, _waitEnd) == false) return;
            if (_steps.MoveNext()) Take(_steps.Current);
            else IsDone = true;
        }
        catch (Exception exception)
        {
            IsDone = true;
            Log.Exception(exception, _owner, "A routine failed and ends.");
        }
    }

    private void Take(object? yielded)
    {
        if (yielded is IEnumerator) throw new InvalidOperationException("Start inner steps as a routine of their own and yield that.");
        _awaited = yielded as IOperation;
        _wait = yielded as Wait;
        _waitEnd = _wait?.EndsAt(_clock) ?? 0d;
    }
}
