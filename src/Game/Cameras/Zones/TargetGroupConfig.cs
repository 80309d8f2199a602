using Korvalo.Engine.Cameras;

namespace Korvalo.Game.Cameras.Zones;

/// <summary>Things that belong into one picture.</summary>
public sealed class TargetGroupConfig
{
    public List<GroupMember> Targets = [];

    /// <summary>The player's bike is one of them.</summary>
    public bool AddPlayerToGroupComposer;
}
