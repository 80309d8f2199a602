using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Levels.Route;

/// <summary>A place on the level's route.</summary>
/// <param name="Position">A world point on the route.</param>
/// <param name="Angle">The route's heading there, in degrees about the up axis from the world's forward.</param>
/// <param name="Percentage01">Progress, 0 at the start and 1 at the goal; some answers lie below 0, in front of the start.</param>
public readonly record struct PathPosition(Vector3 Position, float Angle, float Percentage01)
{
    public Vector3 Forward => Vector3.UnitZ.TurnAboutUp(Angle);

    /// <summary>The heading of a direction, whatever its slope: above -180, up to 180 degrees.</summary>
    public static float GetAngle(Vector3 direction) => Vectors.SignedAngle(Vector3.UnitZ, direction with { Y = 0f }, Vector3.UnitY);
}
