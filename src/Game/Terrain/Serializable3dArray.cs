namespace Korvalo.Game.Terrain;

/// <summary>A row of lists in a stored map. Files hold it as a plain list of lists.</summary>
public sealed record Serializable3dArray(Serializable2dArray[] Array);
