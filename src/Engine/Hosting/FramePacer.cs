using System.Diagnostics;
using static SDL.SDL3;

namespace Korvalo.Engine.Hosting;

/// <summary>
/// Lets frames begin at even distances. Waiting is left to the system, so that no processor runs idle. The length of a frame
/// is told by the timetable, not by the moment of waking, which trembles; a machine that can't keep up is told the truth.
/// </summary>
public sealed class FramePacer
{
    /// <summary>So late, in frames, a frame still counts as on time; the next one makes up for it.</summary>
    private const double Tolerance = 0.25d;

    private readonly Func<double> _now;
    private readonly Action<double> _sleep;
    private double _due;

    public FramePacer()
        : this(ReadClock, static seconds => SDL_DelayNS((ulong)(seconds * 1e9)))
    {
    }

    /// <param name="now">A clock in seconds.</param>
    internal FramePacer(Func<double> now, Action<double> sleep)
    {
        _now = now;
        _sleep = sleep;
        _due = now();
    }

    /// <summary>Frames a second.</summary>
    public double Rate { get; set; } = 60d;

    /// <summary>Waits until the next frame is due, and answers how many seconds it covers.</summary>
    public float WaitForNextFrame()
    {
        double length = 1d / Rate;
        double last = _due;
        _due += length;
        double now = _now();
        if (now < _due) _sleep(_due - now);
        else if (now > _due + length * Tolerance) _due = now;
        return (float)(_due - last);
    }

    private static double ReadClock() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
}
