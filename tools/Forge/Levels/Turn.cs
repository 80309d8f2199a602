using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Levels;

/// <summary>An arc of the way.</summary>
/// <param name="From">Metres along z where it begins.</param>
/// <param name="Angle">Degrees, below 0 to the left.</param>
/// <param name="Radius">Metres.</param>
public readonly record struct Turn(float From, float Angle, float Radius)
{
    /// <summary>Metres of way.</summary>
    public float Length => MathF.Abs(Angle) * Rotations.ToRadians * Radius;
}
