using System.Numerics;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Where a chain is to be hung.</summary>
/// <param name="Down">The way it hangs.</param>
/// <param name="Forward">Where the broad side of its first link looks to.</param>
public readonly record struct HangingPlace(Vector3 Position, Vector3 Down, Vector3 Forward);
