namespace Korvalo.Common.Drives;

/// <summary>A place on a drive.</summary>
/// <param name="Progress01">How far along the route.</param>
/// <param name="Height">Metres above the world's origin.</param>
/// <param name="NoseAngle">Degrees above the way ahead.</param>
public readonly record struct DrivePlace(float Progress01, float Height, float NoseAngle);
