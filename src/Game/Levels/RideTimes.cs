namespace Korvalo.Game.Levels;

/// <summary>The times of a run, in seconds. They are summed up exactly: after two minutes rounded steps would be a hundredth of a second off.</summary>
public sealed class RideTimes
{
    /// <summary>Seconds in a physics step.</summary>
    private const double StepTime = 0.02;

    private double _time;
    private double _ghostTime;

    /// <summary>Since the run began. Deaths don't stop it, the goal does.</summary>
    public float Time
    {
        get => (float)_time;
        internal set => _time = value;
    }

    /// <summary>What ghosts and recordings go by, in physics steps. It goes on after a victory.</summary>
    public float GhostTime
    {
        get => (float)_ghostTime;
        internal set => _ghostTime = value;
    }

    public float SinceVictory { get; private set; }

    internal void Advance(float frameTime) => _time += frameTime;

    internal void Step() => _ghostTime += StepTime;

    internal void AdvanceVictory(float frameTime) => SinceVictory += frameTime;
}
