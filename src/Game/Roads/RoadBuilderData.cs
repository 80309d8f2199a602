using System.Numerics;

namespace Korvalo.Game.Roads;

/// <summary>Where a road lies, worked out once and kept with the level.</summary>
public sealed class RoadBuilderData
{
    /// <summary>Its edges in the level's own space: left, right, left, right and so on.</summary>
    public List<Vector3> RoadPoints = [];

    /// <summary>0 as long as none was drawn.</summary>
    public long RoadBankSeed;
}
