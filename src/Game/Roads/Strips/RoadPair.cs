using System.Numerics;

namespace Korvalo.Game.Roads.Strips;

/// <summary>Two points of a road's edges in the level's own space, opposite each other.</summary>
/// <param name="Place">From here its pieces are measured.</param>
/// <param name="Forward">Along the road, level.</param>
/// <param name="Aside">To the right. The banks are as many times longer as it is.</param>
public readonly record struct RoadPair(Vector3 Left, Vector3 Right, Vector3 Place, Vector3 Forward, Vector3 Aside);
