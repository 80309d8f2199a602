namespace Korvalo.Game.Shell;

/// <summary>Writes a span of time the way that players read it.</summary>
public interface ITimerFormatter
{
    string Format(TimeSpan time);
}
