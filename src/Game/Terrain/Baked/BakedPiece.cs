using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Terrain.Baked;

/// <summary>A piece of baked land that is ready to be shown.</summary>
public sealed record BakedPiece(string Name, Messi Shape);
