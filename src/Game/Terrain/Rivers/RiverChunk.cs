using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Rivers;

/// <summary>A stretch of a river's water.</summary>
/// <param name="Levels">What is seen of it, the finest first.</param>
/// <param name="Water">What it is felt by: convex bodies, one behind the other.</param>
/// <param name="KillZones">Where riders have sunk too deep; none in rivers that hurt nobody.</param>
public sealed record RiverChunk(Mesh[] Levels, Mesh[] Water, Mesh[] KillZones);
