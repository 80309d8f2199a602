using System.Numerics;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>A cut across a ramp.</summary>
/// <param name="Point">In the middle of the deck.</param>
/// <param name="Forward">The direction of travel. All directions have a length of 1.</param>
/// <param name="Side">To the right.</param>
/// <param name="Up">Out of the deck.</param>
public readonly record struct RampSection(Vector3 Point, Vector3 Forward, Vector3 Side, Vector3 Up)
{
    /// <summary>The place so many metres to the right and above the deck.</summary>
    public Vector3 At(float right, float above) => Point + Side * right + Up * above;
}
