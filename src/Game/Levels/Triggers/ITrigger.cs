using Korvalo.Engine.Physics;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Does one thing when the sensor on its object fires.</summary>
public interface ITrigger
{
    /// <param name="other">Who or what caused it, if anything did.</param>
    /// <param name="type">0 where another sensor's action caused it.</param>
    void Triggered(Collider? other, Triggerable.ActivationType type);

    /// <summary>The player is back at the last checkpoint: whatever is pending is over.</summary>
    /// <param name="resetOnCheckpoint">What was done is undone, too.</param>
    void OnCheckpoint(bool resetOnCheckpoint);
}
