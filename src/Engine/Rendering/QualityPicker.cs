namespace Korvalo.Engine.Rendering;

/// <summary>
/// Finds the finest quality that a machine draws in time. It goes down as soon as frames come late for a while, and up only where there is
/// much time to spare; a step that was too slow is not tried again for minutes, so that the picture doesn't change back and forth, unless the machine has become
/// much faster since: other programs that kept it busy have ended.
/// </summary>
public sealed class QualityPicker
{
    private const int Frames = 45;
    private const float TooSlow = 22f;
    private const float MuchToSpare = 7f;

    /// <summary>Share of the time that frames took at first on the present step, below which the machine counts as freed.</summary>
    private const float Freed = 0.6f;

    /// <summary>Frames after a change that don't count: shaders are being compiled.</summary>
    private const int Settling = 15;

    private const int LongestMemory = 60 * 180;

    private readonly float[] _times = new float[Frames];
    private int _count = -Settling;
    private int _slowStep = int.MaxValue;
    private int _framesUntilRetry;
    private float _firstTime;

    public QualityPicker(Quality first) => Step = Math.Max(0, Quality.Steps.ToList().IndexOf(first));

    /// <summary>Which of <see cref="Quality.Steps"/> it has chosen.</summary>
    public int Step { get; private set; }

    public Quality Quality => Quality.Steps[Step];

    /// <summary>Learns how long a frame took to draw and show.</summary>
    public void Note(float milliseconds)
    {
        if (_framesUntilRetry > 0 && --_framesUntilRetry == 0) _slowStep = int.MaxValue;
        if (_count >= 0) _times[_count] = milliseconds;
        if (++_count < Frames) return;

        // The middle one: a single stall says nothing.
        Array.Sort(_times);
        float usual = _times[Frames / 2];
        _count = 0;
        if (_firstTime == 0f) _firstTime = usual;
        else if (usual < _firstTime * Freed) _slowStep = int.MaxValue;

        if (usual > TooSlow && Step > 0)
        {
            _slowStep = Step;
            _framesUntilRetry = LongestMemory;
            Go(Step - 1);
        }
        else if (usual < MuchToSpare && Step + 1 < Math.Min(_slowStep, Quality.Steps.Count))
        {
            Go(Step + 1);
        }
    }

    private void Go(int step)
    {
        Step = step;
        _count = -Settling;
        _firstTime = 0f;
    }
}
