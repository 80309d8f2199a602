using System.Numerics;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>A chain to be hung, in the ramp's own space.</summary>
/// <param name="Down">The way it hangs.</param>
public readonly record struct RampChain(Vector3 Position, Vector3 Down, Vector3 Forward);
