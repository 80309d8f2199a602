using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>Where a ray met the ground. The normal is of length 1 and points to where the ray came from.</summary>
public readonly record struct GroundHit(float Distance, Vector3 Point, Vector3 Normal, SceneObject Ground);
