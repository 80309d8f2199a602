namespace Korvalo.Engine.Maths;

/// <summary>
/// A point that a curve passes through, with its slope (value per unit of time) before and after it.
/// An infinite slope holds the earlier value up to the next key.
/// </summary>
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0f, float OutTangent = 0f);
