namespace Korvalo.Game.Terrain.Generator;

/// <summary>A stretch along one side of a surface, and how far apart grid lines should lie there, in metres.</summary>
internal readonly record struct LineRange(float From, float To, float Step);
