using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>Lets a train set off that waits for a bike.</summary>
public sealed class Trigger_StartTrain : Component, ITrigger
{
    public TrainCreator? Train;

    public void Triggered(Collider? other, Triggerable.ActivationType type) => Train?.ReceiveTrigger(other);

    /// <summary>The train itself knows whether it had set off by then.</summary>
    public void OnCheckpoint(bool resetOnCheckpoint)
    {
    }
}
