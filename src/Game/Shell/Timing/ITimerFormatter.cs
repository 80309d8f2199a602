namespace Korvalo.Game.Shell.Timing;

/// <summary>Writes a span of time the way that players read it.</summary>
public interface ITimerFormatter
{
    string Format(TimeSpan time);
}
