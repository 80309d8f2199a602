namespace Korvalo.Game.Terrain;

/// <summary>A row of numbers in a stored map. Files hold it as a plain list.</summary>
public sealed record Serializable2dArray(float[] Array);
