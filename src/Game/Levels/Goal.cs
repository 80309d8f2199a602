using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>Where the route ends. Its collider is a trigger tagged as goal.</summary>
public partial class Goal : Component
{
    /// <summary>How hard the bike brakes behind it, 0 to 1.</summary>
    public float goalEntryBrakeModifier = 0.5f;

    /// <summary>The player has crossed it.</summary>
    public void SetGoalReached()
    {
    }
}
