using System.Numerics;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A corner of a mesh that is made of a <see cref="LandShape"/>.</summary>
/// <param name="Next">The number of the next corner at the same point, or -1.</param>
internal readonly record struct LandCorner(int Point, Vector3 Normal, int Paint, int Next);
