namespace Korvalo.Game.Terrain.Generator;

/// <summary>What a vertical line meets of a volume.</summary>
/// <param name="Distance">Metres from the line to the volume's core, seen from above.</param>
/// <param name="Middle">The height of the middle of what lies inside; beside the volume that of its core.</param>
/// <param name="Half">Half of the length that lies inside; 0 beside the volume.</param>
public readonly record struct VolumeColumn(float Distance, float Middle, float Half);
