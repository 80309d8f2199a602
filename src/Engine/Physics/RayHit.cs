using System.Numerics;

namespace Korvalo.Engine.Physics;

/// <summary>Where a ray met a collider. The normal points out of the collider.</summary>
public readonly record struct RayHit(float Distance, Vector3 Point, Vector3 Normal, Collider Collider);
