using System.Numerics;

namespace Korvalo.Game.Terrain.Rivers;

/// <summary>All that a river is built from, so that it needs no scene.</summary>
/// <param name="Settings">They must be sound: nothing here checks them again.</param>
/// <param name="Way">At least two places from its source to its mouth, in the world; their heights don't count.</param>
public sealed record RiverPlan(TerrainRiverSettings Settings, Vector3[] Way);
