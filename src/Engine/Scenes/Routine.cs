using System.Collections;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Scenes;

/// <summary>
/// Steps spread over frames: an iterator that yields null for the next frame, a <see cref="Wait"/>, an operation to wait
/// for, or inner steps to run first. Every wait lasts to the next frame at least, but what is over already costs none.
/// </summary>
public sealed class Routine : IOperation
{
    /// <summary>The steps at work: the innermost on top.</summary>
    private readonly Stack<IEnumerator> _steps = [];

    private readonly Clock _clock;
    private readonly object? _owner;

    private bool _isRunning;
    private Wait? _wait;
    private double _waitEnd;
    private long _waitFrame;
    private IOperation? _awaited;
    private List<Routine>? _followers;

    internal Routine(IEnumerator steps, Clock clock, object? owner)
    {
        _steps.Push(steps);
        _clock = clock;
        _owner = owner;
    }

    public bool IsDone { get; private set; }

    internal bool WaitsForEndOfFrame => _wait?.Kind == WaitKind.EndOfFrame;

    private bool IsWaiting
    {
        get
        {
            if (_awaited is not null) return !_awaited.IsDone;
            if (WaitsForEndOfFrame) return false;
            return _clock.FrameCount <= _waitFrame || _wait?.IsOver(_clock, _waitEnd) == false;
        }
    }

    /// <summary>Ends it where it is. Steps that were to run in any case (finally, using) do so. What it waited for goes on.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        if (!_isRunning) Close();
    }

    /// <summary>A routine that is over without having begun.</summary>
    internal static Routine Refuse(IEnumerator steps)
    {
        var routine = new Routine(steps, new Clock(), null);
        routine.Stop();
        return routine;
    }

    /// <summary>Runs up to the first wait.</summary>
    internal void Begin() => Run();

    /// <summary>Goes on to the next wait, unless the present one is not over.</summary>
    internal void Resume()
    {
        if (IsDone || _isRunning) return;

        try
        {
            if (IsWaiting) return;
        }
        catch (Exception exception)
        {
            Fail(exception);
        }

        Run();
    }

    private void Run()
    {
        _isRunning = true;
        try
        {
            while (!IsDone && Advance())
            {
            }
        }
        catch (Exception exception)
        {
            Fail(exception);
        }

        _isRunning = false;
        if (!IsDone) return;
        Close();
        CallFollowers();
    }

    /// <summary>Does one step. False once it has to wait.</summary>
    private bool Advance()
    {
        if (!_steps.Peek().MoveNext())
        {
            _steps.Pop();
            IsDone |= _steps.Count == 0;
            return true;
        }

        object? yielded = _steps.Peek().Current;
        if (yielded is IEnumerator inner)
        {
            _steps.Push(inner);
            return true;
        }

        _awaited = yielded as IOperation;
        _wait = yielded as Wait;
        _waitEnd = _wait?.EndsAt(_clock) ?? 0d;
        _waitFrame = _clock.FrameCount;
        if (_awaited is not Routine other) return false;
        if (other.IsDone) return true;

        other._followers ??= [];
        other._followers.Add(this);
        return false;
    }

    /// <summary>Those that wait for this one go on in the same frame.</summary>
    private void CallFollowers()
    {
        if (_followers is null) return;
        foreach (Routine follower in _followers) follower.Resume();
        _followers = null;
    }

    private void Close()
    {
        try
        {
            while (_steps.TryPop(out IEnumerator? steps)) (steps as IDisposable)?.Dispose();
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
    }

    private void Fail(Exception exception)
    {
        IsDone = true;
        Log.Exception(exception, _owner, "A routine failed and ends.");
    }
}
