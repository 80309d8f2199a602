using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>A loose thing that bikes push about.</summary>
public partial class PhysicsObject : Component
{
    /// <summary>The rider dies of touching it.</summary>
    public bool ShouldKillPlayer = true;
}
