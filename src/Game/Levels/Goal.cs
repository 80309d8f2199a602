using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Game.Levels;

/// <summary>Where the route ends. Its colliders are triggers.</summary>
public partial class Goal : Component, ITriggerListener
{
    /// <summary>How hard the bike brakes behind it.</summary>
    public float BrakeModifier = 0.5f;

    public void OnTriggerEntered(Collider own, Collider other)
    {
        if (other.Object.GetInParents<BikeController>() is not { IsAlive: true } bike || bike.Level.IsGoalReached) return;
        bike.ReachGoal(BrakeModifier);
        LevelController.Instance?.SetGoalReached();
    }
}
