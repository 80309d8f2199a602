using System.Numerics;

namespace Korvalo.Engine.Physics;

/// <summary>A point where two colliders touch.</summary>
/// <param name="Point">In the world.</param>
/// <param name="Normal">Points away from the other collider.</param>
/// <param name="Separation">Metres of air between the two; below 0 they sink into each other.</param>
public readonly record struct ContactPoint(Vector3 Point, Vector3 Normal, float Separation);
