namespace Korvalo.Engine.Maths;

/// <summary>A colour at a place of a gradient, from 0 to 1.</summary>
public readonly record struct GradientKey(float Place, Colour Colour);
