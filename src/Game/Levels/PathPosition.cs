using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Levels;

/// <summary>A place on the level's route.</summary>
/// <param name="Position">A world point on the route.</param>
/// <param name="Angle">The route's heading there, in degrees about the up axis from the world's forward.</param>
/// <param name="Percentage01">Progress, 0 at the start and 1 at the goal.</param>
public readonly record struct PathPosition(Vector3 Position, float Angle, float Percentage01)
{
    public Vector3 Forward => new(MathF.Sin(Angle * Rotations.ToRadians), 0f, MathF.Cos(Angle * Rotations.ToRadians));
}
