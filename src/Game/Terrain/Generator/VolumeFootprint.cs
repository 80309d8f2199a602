namespace Korvalo.Game.Terrain.Generator;

/// <summary>The part of a surface that one volume can change, in metres from its first corner.</summary>
internal readonly record struct VolumeFootprint(LineRange Across, LineRange Along);
