using Korvalo.Engine.Maths;

namespace Korvalo.Showroom.Lands;

/// <summary>A colour with its finish.</summary>
internal readonly record struct Paint(Colour Colour, float Rough = 0.9f, float Metal = 0f, float Glow = 0f);
