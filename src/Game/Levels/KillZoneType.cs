using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Game.Levels;

/// <summary>Says what a kill zone is, so that the player can read of what the rider died.</summary>
public sealed class KillZoneType : Component
{
    public FailReason FailReason = FailReason.Killzone;
}
