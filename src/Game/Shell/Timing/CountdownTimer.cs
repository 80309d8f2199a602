/*
 * Lowers Time on each running tick, and at zero or below raises TimerEnd and stops.
 */
namespace Korvalo.Game.Shell.Timing;

/// <summary>Counts down to nothing, and stops there.</summary>
/// <inheritdoc/>
public sealed class CountdownTimer(TimeSpan duration, TimeSpan? updateInterval = null, ITimerFormatter? formatter = null)
    : Timer(duration, updateInterval, formatter)
{
    public bool IsFinished => Time <= TimeSpan.Zero;

    public void Reset() => Time = InitialTime;

    public void Reset(TimeSpan newTime) => InitialTime = Time = newTime;

    public override void Tick(float frameTime)
    {
        if (IsRunning)
        {
            if (Time > TimeSpan.Zero) Time -= TimeSpan.FromSeconds(frameTime);
            // A long frame can take Time below zero, where it stays: 0.5 s less 2 s leaves -1.5 s.
            if (IsFinished) End();
        }

        base.Tick(frameTime);
    }
}
