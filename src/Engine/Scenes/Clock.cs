using System.Diagnostics;

namespace Korvalo.Engine.Scenes;

/// <summary>The times of a world. Game time can be slowed, hastened and stopped; real time can't.</summary>
public sealed class Clock
{
    /// <summary>Seconds of game time in a physics step.</summary>
    public const float StepTime = 0.02f;

    /// <summary>A frame never counts for more than this, so that a stall is not followed by a leap.</summary>
    public const float LongestFrame = 0.1f;

    private readonly long _start = Stopwatch.GetTimestamp();
    private double _untilStep;
    private float _scale = 1f;

    /// <param name="isStepped">True where frames are stepped by a test or tool: then real time is the sum of the frames.</param>
    public Clock(bool isStepped = false) => IsStepped = isStepped;

    /// <summary>True where the same run must go the same way each time.</summary>
    public bool IsStepped { get; }

    /// <summary>How fast game time runs: 0 stands still, 1 is normal.</summary>
    public float Scale
    {
        get => _scale;
        set => _scale = MathF.Max(0f, value);
    }

    /// <summary>Game time in seconds, at the beginning of this frame.</summary>
    public double Time { get; private set; }

    /// <summary>Real seconds of all frames, at the beginning of this frame.</summary>
    public double UnscaledTime { get; private set; }

    /// <summary>Real seconds since the start, at this very moment.</summary>
    public double RealTime => IsStepped ? UnscaledTime : Stopwatch.GetElapsedTime(_start).TotalSeconds;

    /// <summary>Game seconds that this frame covers.</summary>
    public float FrameTime { get; private set; }

    /// <summary>Real seconds that this frame covers.</summary>
    public float UnscaledFrameTime { get; private set; }

    public long FrameCount { get; private set; }

    public long StepCount { get; private set; }

    /// <summary>How far the frame lies between the last two physics steps, from 0 to 1.</summary>
    public float StepFraction => (float)Math.Clamp(_untilStep / StepTime, 0d, 1d);

    internal void BeginFrame(float seconds)
    {
        UnscaledFrameTime = Math.Clamp(seconds, 0f, LongestFrame);
        FrameTime = UnscaledFrameTime * _scale;
        UnscaledTime += UnscaledFrameTime;
        Time += FrameTime;
        _untilStep += FrameTime;
        FrameCount++;
    }

    /// <summary>Takes one physics step out of the time that has gathered, if there is enough.</summary>
    internal bool TryBeginStep()
    {
        // A hair less than a step still is one: 50 frames of 0.02 s make 50 steps.
        if (_untilStep < StepTime - 1e-6) return false;
        _untilStep = Math.Max(0d, _untilStep - StepTime);
        StepCount++;
        return true;
    }
}
