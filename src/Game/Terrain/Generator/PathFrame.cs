using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>A place on a path, and how a cross-section stands there.</summary>
/// <param name="Tangent">The way ahead, of length 1.</param>
/// <param name="Rotation">Turns z ahead and y upwards.</param>
public readonly record struct PathFrame(Vector3 Position, Vector3 Tangent, Quaternion Rotation);
