using System.Numerics;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>Where scaffolding was built, in the ramp's own space: for tools.</summary>
    /// <param name="Bottom">In the middle of its length.</param>
    public readonly record struct ScaffoldingRecord(bool IsBuilt, Vector3 Bottom, Vector3 Top);
}
