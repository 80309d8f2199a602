using System.Diagnostics;

namespace Korvalo.Engine.Hosting;

/// <summary>What the last frames cost.</summary>
public sealed class FrameStatistics
{
    private const int Kept = 240;

    private readonly float[] _work = new float[Kept];
    private readonly float[] _sorted = new float[Kept];
    private long _began;
    private long _allocatedBefore;
    private int _next;

    /// <summary>Milliseconds of work in each of the last frames, from <see cref="Next"/> on in the order of time.</summary>
    public ReadOnlySpan<float> Work => _work;

    /// <summary>Where the next frame will be noted: the oldest one.</summary>
    public int Next => _next;

    /// <summary>Bytes that the last frame allocated on the main thread.</summary>
    public long Allocated { get; private set; }

    /// <summary>Milliseconds that so large a share of the last frames stayed below.</summary>
    public float GetWork(float share)
    {
        _work.CopyTo(_sorted, 0);
        Array.Sort(_sorted);
        return _sorted[(int)(share * (Kept - 1))];
    }

    internal void Begin()
    {
        _began = Stopwatch.GetTimestamp();
        _allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
    }

    internal void End()
    {
        Allocated = GC.GetAllocatedBytesForCurrentThread() - _allocatedBefore;
        _work[_next] = (float)Stopwatch.GetElapsedTime(_began).TotalMilliseconds;
        _next = (_next + 1) % Kept;
    }
}
