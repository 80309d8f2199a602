namespace Korvalo.Game.Levels.Triggers;

/// <summary>A sensor that remembers that it has fired.</summary>
public interface ITriggerable
{
    /// <summary>Another sensor on the same object has fired for it.</summary>
    void SetTriggered();
}
