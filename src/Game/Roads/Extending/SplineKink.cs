using System.Numerics;

namespace Korvalo.Game.Roads.Extending;

/// <summary>A place where a spline turns sharply.</summary>
/// <param name="Distance">From its start.</param>
/// <param name="Incoming">The way before it, of length 1.</param>
/// <param name="Outgoing">The way after it, of length 1.</param>
public readonly record struct SplineKink(float Distance, Vector3 Incoming, Vector3 Outgoing);
