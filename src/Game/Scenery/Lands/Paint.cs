using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A colour with its finish.</summary>
public readonly record struct Paint(Colour Colour, float Rough = 0.9f, float Metal = 0f, float Glow = 0f);
