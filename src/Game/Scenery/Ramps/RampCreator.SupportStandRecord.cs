using System.Numerics;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>Where a stand was built, in the ramp's own space: for tools.</summary>
    /// <param name="X01">From 0, the start of the ramp, to 1.</param>
    /// <param name="Center">The middle of its beam under the deck.</param>
    /// <param name="Outward">To its right leg. All directions have a length of 1.</param>
    /// <param name="ZeroDown">The way its legs go at an angle of 0.</param>
    /// <param name="Axis">What they turn about.</param>
    public readonly record struct SupportStandRecord(int Index, float X01, Vector3 Center, Vector3 Outward, Vector3 ZeroDown, Vector3 Axis);
}
